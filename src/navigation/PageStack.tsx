/*
 * Draws the navigator's list of pages with React Navigation's stack. The library knows a single
 * screen name, and each route's key leads back to the page through getScene. The list at mounting
 * gives the initial state; once the container is ready it is attached to the navigator, and each
 * later change of its state is reported through pagesDrawn.
 */
import { NavigationContainer, type RouteProp } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';

import { attachContainer, getScene, getShownKeys, hasSwipeBack, pagesDrawn } from './navigator';
import { containerRef, pageContainer, sceneName, toRoutes } from './pageContainer';
import { Scene } from './Scene';
import { sceneConfigs } from './sceneConfigs';

type Scenes = { [sceneName]: undefined };
type SceneRoute = { route: RouteProp<Scenes, typeof sceneName> };

const Stack = createStackNavigator<Scenes>();

const animations = {
  pushFromRight: 'slide_from_right',
  floatFromBottom: 'slide_from_bottom',
  none: 'none',
} as const;

function sceneOptions({ route }: SceneRoute): StackNavigationOptions {
  const { transition } = getScene(route.key)?.route.sceneConfig ?? sceneConfigs.NONE;
  // The gesture is only ever switched off here; where a swipe back is allowed, the library's
  // default for the platform holds.
  return {
    animation: animations[transition],
    ...(hasSwipeBack(route.key) ? {} : { gestureEnabled: false }),
  };
}

const SceneView = ({ route }: SceneRoute) => <Scene id={route.key} />;

/** Draws the pages of the navigator's list, each over the one before. */
export function PageStack() {
  // Computed once, since the container takes its initial state only when it mounts. Three keys
  // give index 2, the topmost page.
  const [initialState] = useState(() => {
    const routes = toRoutes(getShownKeys());
    return { routes, index: routes.length - 1 };
  });
  const detach = useRef(() => {});
  // Reads the ref at unmounting, because the real detach function is there only after onReady.
  useEffect(() => () => detach.current(), []);
  return (
    <NavigationContainer
      ref={containerRef}
      initialState={initialState}
      onReady={() => {
        detach.current = attachContainer(pageContainer);
        // The pages of the initial state don't come through onStateChange, so they are reported
        // here.
        pagesDrawn();
      }}
      onStateChange={pagesDrawn}
      documentTitle={{ enabled: false }}
    >
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name={sceneName} component={SceneView} options={sceneOptions} />
      </Stack.Navigator>
    </NavigationContainer>
  );
}
