using System.Numerics;
using System.Text;

namespace Tabletop;

public enum InputContent { Any, Email, Password, Number }

/// <summary>A line of text that the player writes, with a caret, a marked part and the clipboard.</summary>
public class InputField : Selectable, IKeyboard, IDrag, ISubmit, ICancel, IMove
{
    const float BlinkSeconds = 0.5f;
    string text = "", textBefore = "";
    /// <summary>Stands at the caret while an input method makes it, and isn't part of the text yet.</summary>
    string unfinished = "";
    int caret, mark;
    bool isEditing;
    double caretMoved;

    /// <summary>Shows the text; the caret and the mark are drawn beside it.</summary>
    public Label? Label { get; set; }
    public Label? Placeholder { get; set; }
    public RectTransform? Caret { get; set; }
    public RectTransform? Marking { get; set; }
    /// <summary>Below what isn't finished.</summary>
    public RectTransform? Underline { get; set; }

    /// <summary>In code points; 0 is without limit.</summary>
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
    public bool IsComposing => unfinished != "";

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

    public void SetTextWithoutNotify(string value) => Change(value);

    public void Focus()
    {
        Select();
        BeginEdit();
    }

    /// <summary>What is written next takes its place.</summary>
    public void MarkAll()
    {
        mark = 0;
        MoveCaret(text.Length, keepsMark: true);
    }

    public void EndEdit(bool cancelled = false)
    {
        if (!isEditing) return;
        if (cancelled) unfinished = "";
        FinishWord();
        isEditing = false;
        if (cancelled) Text = textBefore;
        Show();
        EditEnded?.Invoke(text);
    }

    public override void OnPointerDown(PointerData pointer)
    {
        base.OnPointerDown(pointer);
        if (pointer.Button != 0 || !IsInteractable) return;
        BeginEdit();
        FinishWord();
        if (!StaysMarked) MoveCaret(Find(pointer.Position), keepsMark: false);
    }

    public void OnDrag(PointerData pointer)
    {
        if (isEditing && !StaysMarked) MoveCaret(Find(pointer.Position), keepsMark: true);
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
        unfinished = "";
        Insert(typed);
    }

    public void OnComposition(string unfinished)
    {
        if (!IsInteractable) return;
        BeginEdit();
        if (unfinished != "" && caret != mark) Insert("");
        this.unfinished = unfinished;
        Show();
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
            case Key.Left: MoveCaret(Step(caret, -1, isCommand), keepsMark); break;
            case Key.Right: MoveCaret(Step(caret, 1, isCommand), keepsMark); break;
            case Key.Home: MoveCaret(0, keepsMark); break;
            case Key.End: MoveCaret(text.Length, keepsMark); break;
            case Key.Backspace: Delete(-1, isCommand); break;
            case Key.Delete: Delete(1, isCommand); break;
        }
    }

    protected internal override void OnCreated() => Show();

    protected internal override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (isEditing) ShowCaret();
    }

    /// <summary>Whoever goes on elsewhere means it as it is.</summary>
    void FinishWord()
    {
        var word = unfinished;
        unfinished = "";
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
        // Nobody sees what is wrong in it, so it is written anew.
        if (Content == InputContent.Password) MarkAll();
    }

    /// <summary>A password that is written anew: a second click or a hand that shakes doesn't mean a place in it.</summary>
    bool StaysMarked => Content == InputContent.Password && Math.Abs(caret - mark) == text.Length;

    void UseClipboard(Key key)
    {
        var from = Math.Min(caret, mark);
        var to = Math.Max(caret, mark);
        if (key == Key.A) MarkAll();
        // A password leaves its field only by being submitted.
        if (key is Key.C or Key.X && to > from && Content != InputContent.Password) Engine.Host.Clipboard = text[from..to];
        if (key == Key.X && to > from) Insert("");
        if (key == Key.V) Insert(Engine.Host.Clipboard.Trim('\r', '\n').ReplaceLineEndings(" "));
    }

    void Insert(string piece)
    {
        var from = Math.Min(caret, mark);
        var to = Math.Max(caret, mark);
        var kept = text[..from] + text[to..];
        var clean = Filter(piece, CharacterLimit > 0 ? CharacterLimit - kept.EnumerateRunes().Count() : int.MaxValue);
        caret = mark = from + clean.Length;
        Text = text[..from] + clean + text[to..];
        Show();
    }

    void Delete(int direction, bool wholeWord)
    {
        if (caret == mark) mark = Step(caret, direction, wholeWord);
        Insert("");
    }

    string Filter(string piece, int room)
    {
        var clean = new StringBuilder();
        foreach (var rune in piece.EnumerateRunes())
        {
            if (room <= 0) break;
            if (Rune.IsControl(rune) || Content == InputContent.Number && !Rune.IsDigit(rune) && rune.Value != '-') continue;
            if (Content == InputContent.Email && Rune.IsWhiteSpace(rune)) continue;
            clean.Append(rune);
            room--;
        }
        return clean.ToString();
    }

    bool Change(string value)
    {
        value ??= "";
        if (value == text) return false;
        text = value;
        (caret, mark) = (Math.Min(caret, text.Length), Math.Min(mark, text.Length));
        Show();
        return true;
    }

    void MoveCaret(int to, bool keepsMark)
    {
        caret = Math.Clamp(to, 0, text.Length);
        if (!keepsMark) mark = caret;
        caretMoved = Engine.Clock.RealTime;
        Show();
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

    void Show()
    {
        var shown = text.Insert(caret, unfinished);
        if (Label != null) Label.PlainText = Content == InputContent.Password ? new string('•', shown.Length) : shown;
        if (Placeholder != null) Placeholder.Enabled = shown.Length == 0;
        ShowCaret();
    }

    void ShowCaret()
    {
        if (Label?.Rectangle == null) return;
        var place = Letters(text[..caret]);
        var end = place + Letters(unfinished);
        MoveText(end);
        var isSeen = isEditing && (Engine.Clock.RealTime - caretMoved) % (2 * BlinkSeconds) < BlinkSeconds;
        if (Caret != null)
        {
            Caret.Object.SetActive(isSeen);
            if (isSeen) Caret.LocalPosition = new Vector3(Label.CaretX(end), 0, 0);
        }
        Span(Marking, Letters(text[..Math.Min(caret, mark)]), Letters(text[..Math.Max(caret, mark)]));
        Span(Underline, place, end);
    }

    /// <summary>Of a text longer than the field that part is seen where the player writes, and later its beginning.</summary>
    void MoveText(int letter)
    {
        var room = MathF.Max(0, Label!.Rectangle!.Rect.Width - (Caret?.Rect.Width ?? 0));
        var start = Label.CaretX(0);
        var writtenAt = Label.CaretX(letter) - start;
        var longest = MathF.Max(0, Label.CaretX(Letters(text) + Letters(unfinished)) - start - room);
        var hidden = isEditing ? Math.Clamp(Math.Clamp(-Label.LeftInset, writtenAt - room, writtenAt), 0, longest) : 0;
        Label.LeftInset = -hidden;
        Label.RightInset = hidden;
    }

    /// <summary>From one letter to another one.</summary>
    void Span(RectTransform? line, int start, int end)
    {
        if (line == null) return;
        line.Object.SetActive(isEditing && start != end);
        if (start == end) return;
        var from = Label!.CaretX(start);
        var to = Label.CaretX(end);
        line.LocalPosition = line.LocalPosition with { X = (from + to) / 2 };
        line.SetSize(0, to - from);
    }

    int Letters(string piece) => Content == InputContent.Password ? piece.Length : piece.EnumerateRunes().Count();

    int Find(Vector2 canvasPoint)
    {
        if (Label?.Rectangle == null) return 0;
        var letter = Label.LetterAt(Label.Transform.ToLocal(new Vector3(canvasPoint, 0)).X);
        if (Content == InputContent.Password) return letter;
        var position = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (letter-- <= 0) break;
            position += rune.Utf16SequenceLength;
        }
        return position;
    }
}
