using System.Numerics;

namespace Tabletop;

/// <summary>Shows a text with markup in its rectangle. Measures at once, also while its object is inactive.</summary>
public sealed class Label : Graphic, ILayoutElement
{
    string text = "";
    float fontSize = 30, minimumSize = 14;
    bool bold, wraps = true, shrinks = true, abridges, isPlain;
    TextLook look = new(LineHeight: 1);
    Anchor alignment = Anchor.MiddleLeft;
    List<TextSection>? sections;
    /// <summary>The last one is where the picture comes from.</summary>
    TextLayout? layout, whole, painted;
    Color layoutColor;
    float layoutWidth = float.NaN, layoutHeight = float.NaN;
    /// <summary>Groups ask often, and breaking a text into lines takes long.</summary>
    Vector2? unbroken;
    (float Width, Vector2 Size) broken;
    Texture? picture;
    float pictureScale, scaleBefore;

    protected internal override void OnCreated()
    {
        if (!isPlain && text is ['[', .., ']']) Text = Engine.TextOfKey(text);
    }

    public string Text
    {
        get => text;
        set
        {
            isPlain = false;
            Set(ref text, value ?? "");
        }
    }

    /// <summary>A text without tags, such as one that the player writes.</summary>
    public string PlainText
    {
        get => text;
        set
        {
            isPlain = true;
            Set(ref text, value);
        }
    }

    public float FontSize { get => fontSize; set => Set(ref fontSize, value); }
    public bool Bold { get => bold; set => Set(ref bold, value); }

    /// <summary>Breaks lines at the edge of the rectangle.</summary>
    public bool Wraps { get => wraps; set => Set(ref wraps, value); }

    /// <summary>Ends its first line with an ellipsis in place of breaking it.</summary>
    public bool Abridges { get => abridges; set => Set(ref abridges, value); }

    /// <summary>Takes a smaller font, down to <see cref="MinimumSize"/>, when the text does not fit.</summary>
    public bool Shrinks { get => shrinks; set => Set(ref shrinks, value); }
    public float MinimumSize { get => minimumSize; set => Set(ref minimumSize, value); }
    public Anchor Alignment { get => alignment; set => Set(ref alignment, value); }
    public TextLook Look { get => look; set => Set(ref look, value); }
    public float LeftInset { get; set; }
    public float RightInset { get; set; }

    /// <summary>How many letters are shown, tags not counted; the last ones fade in over <see cref="FadeLength"/> letters.
    /// Negative shows all.</summary>
    public float ShownLetters { get; set; } = -1;
    public float FadeLength { get; set; } = 1;

    public int LetterCount => Current.LetterCount;
    /// <summary>The size of the text as it stands in the rectangle.</summary>
    public Vector2 TextSize => Current.Size;
    /// <summary>A word is too long for the rectangle, also in smaller letters.</summary>
    public bool BreaksWords => Current.BreaksWords;

    public int LayoutPriority => 0;
    public float GetMinimum(int axis) => -1;
    public float GetFlexible(int axis) => -1;
    public float GetPreferred(int axis) => axis == 0
        ? Measure(null).X + LeftInset + RightInset
        : Measure(wraps ? MathF.Max(1, Rectangle!.Width - LeftInset - RightInset) : null).Y;

    /// <summary>The size of the text, or of another one in the same font, in lines of at most the given width.</summary>
    public Vector2 Measure(float? width, string? other = null)
    {
        if (other != null) return RoundUp(new TextLayout(Parse(other, fontSize), TextAlignment.Left, width, look, IconAspect).Size);
        var size = unbroken ??= RoundUp(Whole.Size);
        if (width is not { } limit || size.X <= limit) return size;
        if (broken.Width != limit) broken = (limit, RoundUp(Break(limit).Size));
        return broken.Size;
    }

    TextLayout Break(float width) => Engine.TextLayouts.Get(
        new TextLayoutKey(text, isPlain, fontSize, bold, look, Wraps: true, Width: width, IsAbridged: abridges), Color, (this, width),
        static line => line.Item1.Lay(line.Item1.Sections, TextAlignment.Left, line.width));

    static Vector2 RoundUp(Vector2 size) => new(MathF.Ceiling(size.X), MathF.Ceiling(size.Y));

    /// <summary>In lines as long as they want to be. Most texts are shown just so, and need not be laid out again.</summary>
    TextLayout Whole => whole ??= Engine.TextLayouts.Get(
        new TextLayoutKey(text, isPlain, fontSize, bold, look, IsAbridged: abridges), Color, this,
        static label => label.Lay(label.Sections, TextAlignment.Left, width: null));

    List<TextSection> Sections => sections ??= Parse(text, fontSize);

    TextLayout Current
    {
        get
        {
            var rect = Inner;
            if (layout is { HasOwnColors: true } && layoutColor != Color) (sections, layout, whole) = (null, null, null);
            if (layout != null && layoutWidth == rect.Width && layoutHeight == rect.Height) return layout;
            DropPicture();
            (layoutWidth, layoutHeight, layoutColor) = (rect.Width, rect.Height, Color);
            return layout = Engine.TextLayouts.Get(
                new TextLayoutKey(text, isPlain, fontSize, bold, look, alignment, wraps, shrinks ? minimumSize : fontSize,
                    rect.Width, rect.Height, abridges),
                Color, (this, rect), static place => place.Item1.Fit(place.rect));
        }
    }

    Rect Inner
    {
        get
        {
            var rect = Rectangle!.Rect;
            return new Rect(rect.X + LeftInset, rect.Y, MathF.Max(1, rect.Width - LeftInset - RightInset), rect.Height);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (text.Length == 0 || ShownLetters == 0) return;
        var current = Current;
        var margin = look.Outline + fontSize * 0.2f;
        var scale = painter.PixelsPerUnit * painter.ScaleNow;
        RefreshPicture(current, scale, margin);
        var corner = UpperLeft(current);
        if (picture != null)
        {
            var place = new Rect(corner.X + current.Left - margin, corner.Y + margin - picture.Height / pictureScale,
                picture.Width / pictureScale, picture.Height / pictureScale);
            var color = current.HasOwnColors ? Color.White.WithAlpha(Color.A * Tint.A) : Color * Tint;
            if (ShownLetters < 0 || ShownLetters >= current.LetterCount)
                painter.Quad(picture, painter.Snap(place), new Rect(0, 0, 1, 1), color);
            else TextReveal.Draw(painter, picture, place, current, corner, ShownLetters, FadeLength, color);
        }
        foreach (var icon in current.Icons) DrawIcon(painter, icon, corner, scale);
    }

    void DrawIcon(Painter painter, PlacedIcon icon, Vector2 corner, float scale)
    {
        var sprite = Engine.TextIcons.Find(icon.Icon);
        var place = new Rect(corner.X + icon.Place.X, corner.Y - icon.Place.Top, icon.Place.Width, icon.Place.Height);
        painter.Quad(sprite.GetTexture(scale * place.Height / sprite.Size.Y), place, new Rect(0, 0, 1, 1),
            Color.White.WithAlpha(Color.A * Tint.A));
    }

    /// <summary>Paints the text at exactly the size at which it is seen. While that size changes from frame to frame, the
    /// last picture is stretched.</summary>
    void RefreshPicture(TextLayout current, float scale, float margin)
    {
        var isMoving = scale != scaleBefore;
        scaleBefore = scale;
        if (picture != null && (pictureScale == scale || isMoving && scale / pictureScale is > 0.5f and < 1.5f)) return;
        DropPicture();
        pictureScale = scale;
        picture = current.TakePicture(scale, margin);
        painted = current;
    }

    Vector2 UpperLeft(TextLayout current)
    {
        var inner = Inner;
        var column = (int)alignment % 3;
        var row = (int)alignment / 3;
        // Wrapped lines are aligned inside the width already.
        var x = wraps ? inner.X : inner.X + (inner.Width - current.Size.X) * column / 2;
        return new Vector2(x, inner.Top - (inner.Height - current.Size.Y) * row / 2);
    }

    TextLayout Fit(Rect rect)
    {
        var full = Lay(Sections, rect);
        if (!shrinks || Fits(full) && !full.BreaksWords) return full;
        var low = minimumSize;
        var high = fontSize;
        var best = Lay(Parse(text, minimumSize), rect);
        // What is too long in the smallest letters breaks in all.
        var mayBreak = best.BreaksWords;
        if (mayBreak && Fits(full)) return full;
        for (var round = 0; round < 5 && high - low > 0.5f; round++)
        {
            var middle = (low + high) / 2;
            var attempt = Lay(Parse(text, middle), rect);
            if (Fits(attempt) && (mayBreak || !attempt.BreaksWords)) (low, best) = (middle, attempt);
            else high = middle;
        }
        return best;

        bool Fits(TextLayout attempt) => attempt.Size.X <= rect.Width + 0.5f && attempt.Size.Y <= rect.Height + 0.5f;
    }

    TextLayout Lay(List<TextSection> parsed, Rect rect) => parsed == sections && StandsWhole(rect) ? Whole
        : Lay(parsed, (TextAlignment)((int)alignment % 3), wraps ? rect.Width : null);

    TextLayout Lay(List<TextSection> parsed, TextAlignment direction, float? width) =>
        new(parsed, direction, width, look, IconAspect, abridges);

    bool StandsWhole(Rect rect) =>
        (int)alignment % 3 == 0 && Whole.Size.X <= rect.Width && !Sections.Exists(static section => section.Alignment != null);

    /// <summary>Where a caret stands before a letter, in own coordinates.</summary>
    public float CaretX(int letter) => UpperLeft(Current).X + (text.Length == 0 ? 0 : Current.GetCaret(letter).X);

    public int LetterAt(float x) => text.Length == 0 ? 0 : Current.HitTest(new Vector2(x - UpperLeft(Current).X, 0));

    List<TextSection> Parse(string markup, float size)
    {
        var style = new TextStyle(size, bold);
        if (isPlain) return [new TextSection(null, [new TextRun(markup, style)])];
        var expanded = Engine.Macros.Expand(markup);
        var parsed = Markup.Parse(expanded, style);
        // Beside coloured words the others need their colour too: the picture cannot be tinted as a whole.
        return parsed.Exists(section => section.Runs.Exists(run => run.Style.Color != null))
            ? Markup.Parse(expanded, style with { Color = Color.WithAlpha(1) }) : parsed;
    }

    static float IconAspect(TextIcon icon)
    {
        var size = Engine.TextIcons.Find(icon).Size;
        return size.X / size.Y;
    }

    protected internal override void OnDestroyed() => DropPicture();

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        sections = null;
        layout = null;
        whole = null;
        unbroken = null;
        broken = default;
        DropPicture();
        this.MarkLayoutDirty();
    }

    void DropPicture()
    {
        if (picture != null) painted!.GiveBack(picture);
        picture = null;
        painted = null;
    }
}
