import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { ActivityIndicator, View } from 'react-native';

/**
 * The smallest app with this toolkit: one screen in a navigation container. The measurements compare Tessarin with it.
 */
const Stack = createNativeStackNavigator();

const Screen = () => (
  <View testID="LOADING_SCREEN" style={{ flex: 1, justifyContent: 'center' }}>
    <ActivityIndicator />
  </View>
);

registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="screen" component={Screen} />
    </Stack.Navigator>
  </NavigationContainer>
));
