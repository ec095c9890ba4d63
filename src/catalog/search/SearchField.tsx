/*
 * Draws a rounded search box with a magnifier, a text input and, while there is text, a button
 * that clears it. The parent owns the text: each change goes up through `onChangeText` and comes
 * back as `text`. A ref to the input lets the magnifier, the clear button and the first render
 * move the focus there.
 */
import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, TextInput, View, type TextInputInstance } from 'react-native';
import { Glyph } from '@/ui/assets';
import { IconButton } from '@/ui/kit/IconButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type SearchFieldProps = {
  /** Accessibility label and placeholder of the field. */
  label: string;
  text: string;
  onChangeText: (text: string) => void;
  onSubmit: () => void;
};

/** Search field. Takes the focus when it appears. */
export function SearchField({ label, text, onChangeText, onSubmit }: SearchFieldProps) {
  const field = useRef<TextInputInstance>(null);
  const focus = () => field.current?.focus();
  // The button that calls this disappears with the text, so the focus moves back to the field and
  // typing can go on.
  const clear = () => {
    onChangeText('');
    focus();
  };
  useEffect(() => field.current?.focus(), []);
  return (
    <View style={styles.box}>
      {/* Hidden from screen readers: the field has a label of its own. */}
      <Pressable aria-hidden onPress={focus} style={styles.magnifier} tabIndex={-1}>
        <Glyph color={TextColors.quiet} name="magnifier" size={18} />
      </Pressable>
      <TextInput
        aria-label={label}
        autoCorrect={false}
        enterKeyHint="search"
        onChangeText={onChangeText}
        onSubmitEditing={onSubmit}
        placeholder={label}
        placeholderTextColor={TextColors.quiet}
        ref={field}
        style={styles.field}
        value={text}
      />
      {text ? (
        <IconButton accessibilityLabel={strings('button.clearCart')} onPress={clear}>
          <Glyph color={TextColors.quiet} font="FontAwesome" name="times-circle" size={18} />
        </IconButton>
      ) : null}
    </View>
  );
}

/**
 * The magnifier holds the left padding itself, so that a press near the edge of the box focuses
 * the field too. The field's text is at least 16 in size: Safari on iOS zooms the page when a
 * field with smaller text takes the focus.
 */
const styles = StyleSheet.create({
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    borderRadius: 22,
    backgroundColor: Colors.grayCart,
  },
  magnifier: { alignSelf: 'stretch', justifyContent: 'center', paddingLeft: 14 },
  field: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    paddingHorizontal: 10,
    fontSize: Math.max(Style.FONT_SIZE, 16),
    color: Colors.neutralBlack,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
