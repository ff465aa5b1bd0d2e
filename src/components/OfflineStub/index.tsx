import { StyleSheet } from 'react-native';

import { Button } from '@/components/Button';
import { EmptyState } from '@/components/EmptyState';
import { useConnection } from '@/components/useConnection';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useScreenTexts } from '@/localisation/l';

/** Stands in place of a screen while the phone is offline. */
export function OfflineStub() {
  const { AppCommon } = useScreenTexts();
  const { checkConnection } = useConnection();
  return (
    <EmptyState
      image="internetConnection"
      title={AppCommon.ttl_ConnectToInternet || 'Connect to the internet'}
      message={AppCommon.msg_YouAreOffline || 'You are offline. Check your connection and try again.'}
    >
      <Button
        text={AppCommon.btn_Retry || 'Retry'}
        style={styles.retry}
        onPress={() => checkConnection().catch(ErrorExt.log)}
      />
    </EmptyState>
  );
}

const styles = StyleSheet.create({
  retry: { width: '100%', maxWidth: 160, marginTop: 40 },
});
