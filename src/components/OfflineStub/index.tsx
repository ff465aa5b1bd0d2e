import { Image, Platform, StyleSheet } from 'react-native';

import { Button } from '@/components/Button';
import { EmptyState } from '@/components/EmptyState';
import { images } from '@/components/EmptyState/images';
import { setInternetStatus } from '@/core/appActions';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useAppDispatch } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';
import { network } from '@/platform/network';

/** To be called while there is a network: without one, a browser can't get the picture. */
export function prepareOfflineStub() {
  if (Platform.OS === 'web') {
    Image.prefetch(String(images.internetConnection)).catch(ErrorExt.log);
  }
}

/** Stands in place of a screen while the phone is offline. */
export function OfflineStub() {
  const { AppCommon } = useScreenTexts();
  const dispatch = useAppDispatch();
  const checkConnection = async () => dispatch(setInternetStatus((await network.getState()).isConnected));
  return (
    <EmptyState
      image="internetConnection"
      title={AppCommon.ttl_ConnectToInternet}
      message={AppCommon.msg_YouAreOffline}
    >
      <Button text={AppCommon.btn_Retry} style={styles.retry} onPress={checkConnection} />
    </EmptyState>
  );
}

const styles = StyleSheet.create({
  retry: { width: '100%', maxWidth: 160, marginTop: 40 },
});
