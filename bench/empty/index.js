import { registerRootComponent } from 'expo';
import { Text, View } from 'react-native';

// One page and one text: the least that this toolkit can do.
registerRootComponent(() => (
  <View>
    <Text>Ready</Text>
  </View>
));
