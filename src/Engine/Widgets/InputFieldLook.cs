using System.Numerics;

namespace Tabletop;

/// <summary>What a text field shows: its text, where the player writes, and what is marked or not finished yet.</summary>
public sealed class InputFieldLook(InputField input)
{
    const float BlinkSeconds = 0.5f;

    double changed;

    /// <summary>Shows the text; all else is drawn beside it.</summary>
    public Label? Label { get; set; }
    public Label? Placeholder { get; set; }
    public RectTransform? Caret { get; set; }
    public RectTransform? Marking { get; set; }
    /// <summary>Below what isn't finished.</summary>
    public RectTransform? Underline { get; set; }

    bool IsSecret => input.Content == InputContent.Password;

    /// <summary>For each change, after which the caret is seen at once.</summary>
    internal void Show()
    {
        changed = Engine.Current.Clock.RealTime;
        var shown = input.Text.Insert(input.CaretPosition, input.Unfinished);
        if (Label != null) Label.PlainText = IsSecret ? new string('•', shown.Length) : shown;
        if (Placeholder != null) Placeholder.Enabled = shown.Length == 0;
        ShowCaret();
    }

    /// <summary>It blinks.</summary>
    internal void ShowCaret()
    {
        if (Label?.Rectangle == null) return;
        var place = CountLetters(input.CaretPosition);
        var caret = input.IsComposing ? place + input.Changing.End : place;
        MoveText(caret);
        var isSeen = input.IsEditing && (Engine.Current.Clock.RealTime - changed) % (2 * BlinkSeconds) < BlinkSeconds;
        if (Caret != null)
        {
            Caret.Object.SetActive(isSeen);
            if (isSeen) Caret.LocalPosition = new Vector3(Label.CaretX(caret), 0, 0);
        }
        if (input.IsComposing) Span(Marking, place + input.Changing.Start, caret);
        else Span(Marking, CountLetters(input.Marked.Start), CountLetters(input.Marked.End));
        Span(Underline, place, place + Count(input.Unfinished));
    }

    /// <returns>The place in the text that lies there.</returns>
    internal int Find(Vector2 canvasPoint)
    {
        if (Label?.Rectangle == null) return 0;
        var letter = Label.LetterAt(Label.Transform.ToLocal(new Vector3(canvasPoint, 0)).X);
        if (IsSecret) return letter;
        var position = 0;
        foreach (var rune in input.Text.EnumerateRunes())
        {
            if (letter-- <= 0) break;
            position += rune.Utf16SequenceLength;
        }
        return position;
    }

    /// <summary>Of a text longer than the field that part is seen where the player writes, and later its beginning.</summary>
    void MoveText(int letter)
    {
        var room = MathF.Max(0, Label!.Rectangle!.Rect.Width - (Caret?.Rect.Width ?? 0));
        var start = Label.CaretX(0);
        var writtenAt = Label.CaretX(letter) - start;
        var longest = MathF.Max(0, Label.CaretX(Count(input.Text) + Count(input.Unfinished)) - start - room);
        var hidden = input.IsEditing ? Math.Clamp(Math.Clamp(-Label.LeftInset, writtenAt - room, writtenAt), 0, longest) : 0;
        Label.LeftInset = -hidden;
        Label.RightInset = hidden;
    }

    /// <summary>From one letter to another one.</summary>
    void Span(RectTransform? line, int start, int end)
    {
        if (line == null) return;
        line.Object.SetActive(input.IsEditing && start != end);
        if (start == end) return;
        var from = Label!.CaretX(start);
        var to = Label.CaretX(end);
        line.LocalPosition = line.LocalPosition with { X = (from + to) / 2 };
        line.SetSize(0, to - from);
    }

    int CountLetters(int before) => Count(input.Text[..before]);
    int Count(string piece) => IsSecret ? piece.Length : piece.EnumerateRunes().Count();
}
