import { useEffect, useReducer, useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { testerTools } from '../testerTools';
import { DebugButton } from './DebugButton';
import { type DebugTool, type DebugToolBox, debugInfo, debugTools } from './debugTable';
import { FeatureOverrides } from './FeatureOverrides';
import { recordRequests } from './networkLog';

recordRequests();

const BOTTOM = 100;

/** The testers' tools, drawn above every screen. */
export function DebugTools() {
  const dispatch = useAppDispatch();
  const isWanted = useAppSelector((state) => state.app.showDebugFab);
  const [showTools, setShowTools] = useState(false);
  const [showFeaturesForm, setShowFeaturesForm] = useState(false);
  const { height } = useWindowDimensions();
  const [, draw] = useReducer((count: number) => count + 1, 0);
  const late = testerTools.use();
  useEffect(() => {
    Promise.all(late.map((fetchTools) => fetchTools())).then(draw, () => {});
  }, [late]);
  if (!isWanted) return null;

  const toolBox: DebugToolBox = {
    dispatch,
    close: () => setShowTools(false),
    openFeatureOverrides: () => setShowFeaturesForm(true),
  };
  return (
    <View style={styles.container}>
      {showTools && (
        <ScrollView
          testID="DEBUG_TOOLS_CONTAINER"
          style={[styles.toolBox, { maxHeight: height - BOTTOM - 50 }]}
          contentContainerStyle={styles.tools}
        >
          <View style={styles.info}>
            {Object.entries(debugInfo).map(([name, Info]) => (
              <Info key={name} />
            ))}
          </View>
          {Object.entries(debugTools).map(([place, tool]) => (
            <ToolButton key={place} tool={tool} toolBox={toolBox} />
          ))}
        </ScrollView>
      )}
      {showFeaturesForm && <FeatureOverrides onClose={() => setShowFeaturesForm(false)} />}
      <DebugButton onPress={() => setShowTools(!showTools)} />
    </View>
  );
}

function ToolButton({ tool, toolBox }: { tool: DebugTool; toolBox: DebugToolBox }) {
  // Some titles depend on switches outside the store, so the button is drawn again after each press.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const title = useAppSelector((state) => (typeof tool.title === 'string' ? tool.title : tool.title(state)));
  const disabled = !useAppSelector((state) => tool.isEnabled?.(state) ?? true);
  return (
    <TouchableOpacity
      testID={`TOOL-BUTTON-${title}`}
      accessibilityRole="button"
      disabled={disabled}
      style={styles.toolButton}
      onPress={() => {
        tool.onPress(toolBox);
        redraw();
      }}
    >
      <Text style={styles.toolTitle}>{title}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  container: {
    position: 'absolute',
    right: -4,
    bottom: BOTTOM,
    zIndex: 100000,
    minWidth: 40,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'flex-end',
    backgroundColor: 'white',
    borderWidth: 3,
    borderColor: 'black',
    borderTopLeftRadius: 30,
    borderBottomLeftRadius: 30,
  },
  toolBox: { width: 300 },
  tools: { padding: 12 },
  info: { width: '100%', marginBottom: 5, borderRadius: 20, overflow: 'hidden', backgroundColor: 'white' },
  toolButton: {
    width: '100%',
    padding: 10,
    paddingLeft: 16,
    marginRight: 12,
    borderBottomWidth: 1,
    borderBottomColor: 'transparent',
  },
  toolTitle: { fontSize: 12, color: 'black' },
});
