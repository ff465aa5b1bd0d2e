import { memo, useState } from 'react';
import {
  Image,
  StyleSheet,
  View,
  type ImageStyle,
  type ImageURISource,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { Text } from '@/components/Text';
import { config } from '@/core/config';
import { StringExt } from '@/core/helpers/StringExt';
import { useAppSelector } from '@/core/hooks';
import { Color, FontSize } from '@/core/theme';
import { PictureLoader } from '@/platform/PictureLoader';
import type { LoadedPicture } from '@/platform/PictureLoader.types';

const avatarSize = 46;

interface EmployeeAvatarProps {
  employee: { EmployeeName: string; EmployeeGuidKey?: string | null; HasAvatar?: boolean | null };
  /** Of the frame: width, height and radius. */
  style?: StyleProp<ViewStyle>;
  fallbackFontSize?: number;
}

/** The address changes every 100 seconds, and a changed picture shows at the next drawing after that. */
export const getAvatarSource = (employeeGuidKey: string, sessionToken: string): ImageURISource => ({
  uri:
    `${config.endpointUrl ?? ''}/Employee/Avatar?employeeGuidKey=${encodeURIComponent(employeeGuidKey)}` +
    `&minutes=${String(Date.now()).slice(0, 8)}`,
  cache: 'default',
  headers: { sessionToken },
});

/** An employee's round picture, or the initials. Stands beside the name, so screen readers pass over it. */
export const EmployeeAvatar = memo(function EmployeeAvatar({
  employee: { EmployeeName, EmployeeGuidKey, HasAvatar },
  style,
  fallbackFontSize = FontSize.title,
}: EmployeeAvatarProps) {
  const sessionToken = useAppSelector((state) => state.userReducer.sessionToken);
  const initials = (
    <Text style={{ fontSize: fallbackFontSize }}>{StringExt.getFirstLetters(EmployeeName)}</Text>
  );
  return (
    <View testID="root" aria-hidden style={[styles.frame, style]}>
      {HasAvatar && EmployeeGuidKey && sessionToken ? (
        // The side menu and the rows of a list outlive the person they show: each gets a picture of its own.
        <Picture
          key={`${EmployeeGuidKey} ${sessionToken}`}
          source={getAvatarSource(EmployeeGuidKey, sessionToken)}
          style={style}
          fallback={initials}
        />
      ) : (
        initials
      )}
    </View>
  );
});

interface PictureProps {
  source: ImageURISource;
  style?: StyleProp<ViewStyle>;
  fallback: React.ReactNode;
}

function Picture({ source, style, fallback }: PictureProps) {
  const [picture, setPicture] = useState<LoadedPicture>();
  const [hasFailed, setHasFailed] = useState(false);
  if (hasFailed) return fallback;

  const { width = avatarSize, height = avatarSize } = StyleSheet.flatten(style) ?? {};
  const isPortrait = picture && picture.height > picture.width && typeof height === 'number';
  const size: ImageStyle = {
    width: width as number,
    height: isPortrait ? Math.ceil((height * picture.height) / picture.width) : (height as number),
  };
  return (
    <>
      {picture && (
        <Image
          source={picture.source}
          resizeMode="cover"
          style={[styles.picture, size]}
          testID="avatar-picture"
        />
      )}
      <PictureLoader
        source={source}
        onLoad={(loaded) => {
          if (loaded.source.uri !== picture?.source.uri) setPicture(loaded);
        }}
        onError={() => setHasFailed(true)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  frame: {
    width: avatarSize,
    height: avatarSize,
    borderRadius: avatarSize / 2,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: Color.lightestGrey,
  },
  // A portrait is taller than the frame, which shows its upper part.
  picture: { position: 'absolute', top: 0, left: 0 },
});
