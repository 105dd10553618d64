import {
  CommonActions,
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type EventMapBase,
  type NavigationProp,
  NavigationProvider,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Colors } from '../Themes';
import { DrawnWhileVisible } from './DrawnWhileVisible';
import type { HomeTabsProps } from './HomeTabs.types';
import type { ScreenOptions } from './screenOptions';
import { edgeOf, tabBarStyles, tabHeader } from './tabBarLook';
import { Badge, type TabOptions, tabBarBadgeStyle } from './tabs';
