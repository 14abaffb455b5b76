using System.Text;

namespace Tabletop;

public enum InputContent { Any, Email, Password, Number }

/// <summary>A line of text that the player writes, with a caret, a marked part and the clipboard.</summary>
public class InputField : Selectable, IKeyboard, IDrag, ISubmit, ICancel, IMove
{
    string text = "", textBefore = "";
    int caret, mark;
    bool isEditing;

    public InputField() => Look = new InputFieldLook(this);

    public InputFieldLook Look { get; }

    /// <summary>As rules for names measure them: most emojis count twice. 0 is without limit.</summary>
    public int CharacterLimit { get; set; }
    public InputContent Content { get; set; }

    public Action<string>? ValueChanged { get; set; }
    public Action<string>? EditEnded { get; set; }
    /// <summary>Enter or Escape was pressed: hears the text and whether writing was cancelled.</summary>
    public Action<string, bool>? Submitted { get; set; }
    public Action? FocusGained { get; set; }
    public Action? FocusLost { get; set; }

    public bool IsEditing => isEditing;
    /// <summary>An input method makes a word here.</summary>
    public bool IsComposing => Unfinished != "";
    /// <summary>The word stands at the caret, and isn't part of the text yet.</summary>
    internal string Unfinished { get; private set; } = "";
    /// <summary>The letters of it that the next key changes.</summary>
    internal (int Start, int End) Changing { get; private set; }

    public string Text
    {
        get => text;
        set
        {
            if (!Change(value)) return;
            ValueChanged?.Invoke(text);
        }
    }

    /// <summary>Where the next letter goes, in UTF-16 units.</summary>
    public int CaretPosition
    {
        get => caret;
        set => MoveCaret(value, keepsMark: false);
    }

    /// <summary>What is written next takes its place. Without a mark it is empty, at the caret.</summary>
    internal (int Start, int End) Marked => (Math.Min(caret, mark), Math.Max(caret, mark));

    public void SetTextWithoutNotify(string value) => Change(value);

    /// <summary>From now on Enter presses a button, while it can be pressed.</summary>
    public void SubmitBy(Button button) => Submitted = (_, isCancelled) =>
    {
        if (!isCancelled) button.Click();
    };

    public void Focus()
    {
        Select();
        BeginEdit();
    }

    public void MarkAll()
    {
        mark = 0;
        MoveCaret(text.Length, keepsMark: true);
    }

    public void EndEdit(bool cancelled = false)
    {
        if (!isEditing) return;
        if (cancelled) Unfinished = "";
        FinishWord();
        isEditing = false;
        if (cancelled) Text = textBefore;
        Look.Show();
        EditEnded?.Invoke(text);
    }

    public override void OnPointerDown(PointerData pointer)
    {
        base.OnPointerDown(pointer);
        if (pointer.Button != 0 || !IsInteractable) return;
        BeginEdit();
        FinishWord();
        if (!StaysMarked) MoveCaret(Look.Find(pointer.Position), keepsMark: false);
    }

    public void OnDrag(PointerData pointer)
    {
        if (isEditing && !StaysMarked) MoveCaret(Look.Find(pointer.Position), keepsMark: true);
    }

    public override void OnSelected()
    {
        base.OnSelected();
        FocusGained?.Invoke();
    }

    public override void OnDeselected()
    {
        base.OnDeselected();
        EndEdit();
        FocusLost?.Invoke();
    }

    public void OnSubmit()
    {
        if (isEditing) Submit(isCancelled: false);
        else if (IsInteractable) BeginEdit();
    }

    /// <summary>Only what takes back writing is a step of its own: otherwise the way back leads on at once.</summary>
    public bool OnCancel()
    {
        var hasWritten = isEditing && text != textBefore;
        if (isEditing) Submit(isCancelled: true);
        return hasWritten;
    }

    /// <summary>While writing, the arrows to the sides move the caret.</summary>
    public bool OnMove(MoveDirection direction) => isEditing && direction is (MoveDirection.Left or MoveDirection.Right);

    /// <summary>The first letter begins the writing.</summary>
    public void OnText(string typed)
    {
        if (!IsInteractable) return;
        BeginEdit();
        Unfinished = "";
        Insert(typed);
    }

    public void OnComposition(string unfinished, int start, int length)
    {
        if (!IsInteractable) return;
        BeginEdit();
        if (unfinished != "" && caret != mark) Insert("");
        Unfinished = unfinished;
        var letters = unfinished.EnumerateRunes().Count();
        // Methods that name no place write at the end.
        var from = start < 0 ? letters : Math.Min(start, letters);
        var to = Math.Clamp(from + length, from, letters);
        // Nobody has to be told that all of it changes.
        Changing = to - from < letters ? (from, to) : (to, to);
        Look.Show();
    }

    /// <summary>What changes the text begins the writing, too.</summary>
    public void OnKey(Key key)
    {
        var keys = Engine.Keys;
        // AltGr, with which letters are written, is Ctrl and Alt on Windows.
        var isCommand = keys.IsControlDown && !keys.IsAltDown;
        var changes = key is Key.Backspace or Key.Delete || isCommand && key is Key.A or Key.V or Key.X;
        if (changes && IsInteractable) BeginEdit();
        if (!isEditing) return;
        if (isCommand) UseClipboard(key);
        var keepsMark = keys.IsShiftDown;
        switch (key)
        {
            case Key.Left or Key.Right when caret != mark && !keepsMark && !isCommand:
                MoveCaret(key == Key.Left ? Marked.Start : Marked.End, keepsMark);
                break;
            case Key.Left: MoveCaret(Step(caret, -1, isCommand), keepsMark); break;
            case Key.Right: MoveCaret(Step(caret, 1, isCommand), keepsMark); break;
            case Key.Home: MoveCaret(0, keepsMark); break;
            case Key.End: MoveCaret(text.Length, keepsMark); break;
            case Key.Backspace: Delete(-1, isCommand); break;
            case Key.Delete: Delete(1, isCommand); break;
        }
    }

    protected internal override void OnCreated() => Look.Show();

    protected internal override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (isEditing) Look.ShowCaret();
    }

    /// <summary>Whoever goes on elsewhere means it as it is.</summary>
    void FinishWord()
    {
        var word = Unfinished;
        Unfinished = "";
        if (word != "") Insert(word);
    }

    void Submit(bool isCancelled)
    {
        EndEdit(isCancelled);
        Submitted?.Invoke(text, isCancelled);
    }

    void BeginEdit()
    {
        if (isEditing) return;
        (isEditing, textBefore) = (true, text);
        MoveCaret(text.Length, keepsMark: false);
        if (IsWrittenAnew) MarkAll();
    }

    /// <summary>Nobody sees what is wrong in a password, and digits behind an old number would make a much larger one.</summary>
    bool IsWrittenAnew => Content is InputContent.Password or InputContent.Number;

    /// <summary>A second click or a hand that shakes doesn't mean a place in it.</summary>
    bool StaysMarked => IsWrittenAnew && Math.Abs(caret - mark) == text.Length;

    void UseClipboard(Key key)
    {
        var (from, to) = Marked;
        if (key == Key.A) MarkAll();
        // A password leaves its field only by being submitted.
        if (key is Key.C or Key.X && to > from && Content != InputContent.Password) Engine.Host.Clipboard = text[from..to];
        if (key == Key.X && to > from) Insert("");
        if (key == Key.V) Insert(Engine.Host.Clipboard.Trim('\r', '\n').ReplaceLineEndings(" "));
    }

    void Insert(string piece)
    {
        var (from, to) = Marked;
        var kept = text[..from] + text[to..];
        var clean = Filter(piece, CharacterLimit > 0 ? CharacterLimit - kept.Length : int.MaxValue);
        caret = mark = from + clean.Length;
        Text = text[..from] + clean + text[to..];
        Look.Show();
    }

    void Delete(int direction, bool wholeWord)
    {
        if (caret == mark) mark = Step(caret, direction, wholeWord);
        Insert("");
    }

    string Filter(string piece, int room)
    {
        var clean = new StringBuilder();
        foreach (var letter in piece.EnumerateRunes())
        {
            var rune = Content is InputContent.Email or InputContent.Number ? Narrow(letter) : letter;
            if (Rune.IsControl(rune) || Content == InputContent.Number && rune.Value is not ('-' or >= '0' and <= '9')) continue;
            if (Content == InputContent.Email && Rune.IsWhiteSpace(rune)) continue;
            room -= rune.Utf16SequenceLength;
            if (room < 0) break;
            clean.Append(rune);
        }
        return clean.ToString();
    }

    /// <summary>Japanese and Chinese input methods write digits and Latin letters as wide as their own.</summary>
    static Rune Narrow(Rune letter) => letter.Value is >= '！' and <= '～' ? new Rune(letter.Value - '！' + '!') : letter;

    bool Change(string value)
    {
        value ??= "";
        if (value == text) return false;
        text = value;
        (caret, mark) = (Math.Min(caret, text.Length), Math.Min(mark, text.Length));
        Look.Show();
        return true;
    }

    void MoveCaret(int to, bool keepsMark)
    {
        caret = Math.Clamp(to, 0, text.Length);
        if (!keepsMark) mark = caret;
        Look.Show();
    }

    /// <summary>One letter on, or to the beginning of a word.</summary>
    int Step(int from, int direction, bool wholeWord)
    {
        var to = Step(from, direction);
        while (wholeWord && to > 0 && to < text.Length && !BeginsWord(to)) to = Step(to, direction);
        return to;
    }

    bool BeginsWord(int place) => !char.IsWhiteSpace(text[place]) && char.IsWhiteSpace(text[place - 1]);

    /// <summary>One letter on, never into the middle of a pair of surrogates.</summary>
    int Step(int from, int direction)
    {
        var to = Math.Clamp(from + direction, 0, text.Length);
        return to > 0 && to < text.Length && char.IsLowSurrogate(text[to]) && char.IsHighSurrogate(text[to - 1]) ? to + direction : to;
    }
}
