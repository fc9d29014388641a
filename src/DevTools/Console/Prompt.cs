/*
 * Holds one editable line and its caret, which stays between 0 and the length of the text. Set
 * replaces the line and Insert adds at the caret. Press moves the caret or deletes as far as
 * Before or After would move it, so moving and deleting take the same steps.
 */
namespace Vuro.ToolKit.DebugConsole;

/// <summary>A line of text under the keyboard.</summary>
public sealed class Prompt
{
    public string Text { get; private set; } = "";

    /// <summary>How many characters stand before the caret.</summary>
    public int Caret { get; private set; }

    public void Set(string text) => (Text, Caret) = (text, text.Length);

    /// <summary>Line breaks and the like become blanks.</summary>
    public void Insert(string typed)
    {
        typed = string.Concat(typed.Select(static c => char.IsControl(c) ? ' ' : c));
        Text = Text.Insert(Caret, typed);
        Caret += typed.Length;
    }

    /// <returns>False for a key that does nothing here.</returns>
    public bool Press(ConsoleKey key, bool isWordwise)
    {
        switch (key)
        {
            case ConsoleKey.LeftArrow: Caret = Before(isWordwise); break;
            case ConsoleKey.RightArrow: Caret = After(isWordwise); break;
            case ConsoleKey.Home: Caret = 0; break;
            case ConsoleKey.End: Caret = Text.Length; break;
            case ConsoleKey.Backspace:
                var from = Before(isWordwise);
                Text = Text.Remove(from, Caret - from);
                Caret = from;
                break;
            // At the end of the text After returns the caret itself, so nothing is removed, yet
            // the key counts as used.
            case ConsoleKey.Delete: Text = Text.Remove(Caret, After(isWordwise) - Caret); break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// Takes a surrogate pair in one step. Wordwise it goes to the start of a word: in "foo bar"
    /// from 7 to 4, then to 0.
    /// </summary>
    private int Before(bool isWordwise)
    {
        var at = Math.Max(Caret - 1, 0);
        if (at > 0 && char.IsLowSurrogate(Text[at])) at--;
        while (isWordwise && at > 0 && (IsGap(Text[at]) || !IsGap(Text[at - 1]))) at--;
        return at;
    }

    /// <summary>
    /// Wordwise it stops behind a word: in "foo bar" from 0 to 3, then to 7.
    /// </summary>
    private int After(bool isWordwise)
    {
        var at = Math.Min(Caret + 1, Text.Length);
        if (at < Text.Length && char.IsLowSurrogate(Text[at])) at++;
        while (isWordwise && at < Text.Length && (!IsGap(Text[at]) || IsGap(Text[at - 1]))) at++;
        return at;
    }

    private static bool IsGap(char c) => !char.IsLetterOrDigit(c);
}
