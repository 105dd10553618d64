import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { ActivityIndicator, View } from 'react-native';

/** The least that this toolkit can show: one screen in a navigation container. Everything is measured beside it. */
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
