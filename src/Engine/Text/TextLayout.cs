using System.Numerics;
using SkiaSharp;
using Topten.RichTextKit;

namespace Tabletop;

/// <param name="Outline">0 draws none.</param>
public readonly record struct TextLook(float Outline = 0, Color OutlineColor = default, float LineHeight = 1);

/// <summary>A text broken into lines. Distances count from the upper left corner, y down, in canvas units.</summary>
public sealed class TextLayout
{
    const char IconPlace = '\u00a0';

    readonly List<(TextBlock Block, float Top)> blocks = [];
    readonly List<PlacedIcon> icons = [];
    readonly List<Picture> pictures = [];
    int joiners;

    /// <param name="width">Where lines break; null never breaks them.</param>
    /// <param name="isAbridged">One line has to do, and ends with an ellipsis where it finds no room for all.</param>
    public TextLayout(List<TextSection> sections, TextAlignment alignment, float? width, TextLook look,
        Func<TextIcon, float>? iconAspect = null, bool isAbridged = false)
    {
        foreach (var section in sections) Add(section, section.Alignment ?? alignment, width, look, iconAspect, isAbridged);
        Left = blocks.Count == 0 ? 0 : blocks.Min(part => part.Block.MeasuredPadding.Left);
        // A centred line may end further right than a longer one that begins at the left.
        var right = blocks.Count == 0 ? 0 : blocks.Max(part => part.Block.MeasuredPadding.Left + part.Block.MeasuredWidth);
        Size = new Vector2(right - Left, Bottom);
        HasOwnColors = sections.Exists(section => section.Runs.Exists(run => run.Style.Color != null));
        Length = blocks.Sum(part => part.Block.MeasuredLength);
        LetterCount = Length - joiners;
    }

    public Vector2 Size { get; }
    /// <summary>How far the text stands from the left edge of its lines, when it is centred or at the right.</summary>
    public float Left { get; }
    /// <summary>With the signs that hold words together.</summary>
    public int Length { get; }
    public int LetterCount { get; }
    /// <summary>Some of the text says itself which colour it has.</summary>
    public bool HasOwnColors { get; }
    public Items<PlacedIcon> Icons => new(icons);

    /// <summary>A word is longer than its line.</summary>
    public bool BreaksWords => blocks.Exists(static part => part.Block.Lines.Any(static line =>
        line.NextLine is { } next && WordJoiner.IsTorn(line.Runs[^1].CodePoints[^1], next.Runs[0].CodePoints[0])));

    /// <summary>In how many places it waits to be shown again.</summary>
    internal int IsKept { get; set; }

    float Bottom => blocks.Count == 0 ? 0 : blocks[^1].Top + blocks[^1].Block.MeasuredHeight;

    void Add(
        TextSection section, TextAlignment alignment, float? width, TextLook look, Func<TextIcon, float>? iconAspect, bool isAbridged)
    {
        var block = new TextBlock
        {
            FontMapper = FontBook.Shared, MaxWidth = width, MaxLines = isAbridged ? 1 : null, BaseDirection = TextDirection.Auto,
            Alignment = alignment switch
            {
                TextAlignment.Center => Topten.RichTextKit.TextAlignment.Center,
                TextAlignment.Right => Topten.RichTextKit.TextAlignment.Right,
                _ => Topten.RichTextKit.TextAlignment.Left,
            },
        };
        var pending = new List<(TextIcon Icon, int At, float Width)>();
        var length = 0;
        var before = '\n';
        foreach (var run in section.Runs)
        {
            if (run.Icon == null)
            {
                var text = width == null || isAbridged ? run.Text : WordJoiner.Join(run.Text, before);
                block.AddText(text, ToStyle(run.Style, look));
                length += text.EnumerateRunes().Count();
                joiners += text.Length - run.Text.Length;
                before = run.Text.LastOrDefault(before);
                continue;
            }
            var iconWidth = run.Icon.Height * (iconAspect?.Invoke(run.Icon) ?? 1);
            block.AddText(IconPlace.ToString(), ToStyle(run.Style, look, iconWidth - run.Style.Size * SpaceWidth));
            pending.Add((run.Icon, length++, iconWidth));
            before = IconPlace;
        }
        var top = Bottom;
        blocks.Add((block, top));
        foreach (var (icon, at, iconWidth) in pending)
            if (at < block.MeasuredLength) icons.Add(Place(block, top, icon, at, iconWidth));
    }

    static float SpaceWidth { get; } = MeasureSpace();

    static float MeasureSpace()
    {
        var block = new TextBlock { FontMapper = FontBook.Shared };
        block.AddText($"x{IconPlace}x", ToStyle(new TextStyle(100), default));
        block.Layout();
        return (block.GetCaretInfo(new CaretPosition(2)).CaretRectangle.Left - block.GetCaretInfo(new CaretPosition(1)).CaretRectangle.Left)
            / 100;
    }

    static PlacedIcon Place(TextBlock block, float top, TextIcon icon, int at, float width)
    {
        var run = block.FontRuns[Math.Clamp(block.FindFontRunForCodePointIndex(at), 0, block.FontRuns.Count - 1)];
        var baseline = top + run.Line.YCoord + run.Line.BaseLine;
        return new PlacedIcon(icon, new Rect(run.GetXCoordOfCodePointIndex(at), baseline - icon.Height * 0.84f, width, icon.Height));
    }

    /// <summary>The number of the letter, counted in code points, nearest to a point.</summary>
    public int HitTest(Vector2 point)
    {
        var start = 0;
        foreach (var (block, top) in blocks)
        {
            if (point.Y < top + block.MeasuredHeight || block == blocks[^1].Block)
                return start + block.HitTest(point.X, point.Y - top).ClosestCodePointIndex;
            start += block.MeasuredLength;
        }
        return 0;
    }

    /// <summary>Where a caret stands before a letter.</summary>
    public Rect GetCaret(int letter)
    {
        var start = 0;
        foreach (var (block, top) in blocks)
        {
            if (letter <= start + block.MeasuredLength)
            {
                var caret = block.GetCaretInfo(new CaretPosition(letter - start)).CaretRectangle;
                return new Rect(caret.Left, top + caret.Top, caret.Width, caret.Height);
            }
            start += block.MeasuredLength;
        }
        return default;
    }

    /// <summary>What a letter takes of its line; nothing for one that only ends it.</summary>
    internal Rect GetPlace(int letter)
    {
        foreach (var (block, top) in blocks)
        {
            if (letter >= block.MeasuredLength)
            {
                letter -= block.MeasuredLength;
                continue;
            }
            var from = block.GetCaretInfo(new CaretPosition(letter));
            var to = block.GetCaretInfo(new CaretPosition(letter + 1));
            // The next letter begins another line, so the caret behind this one is looked for at the end of its own.
            if (to.LineIndex != from.LineIndex) to = block.GetCaretInfo(new CaretPosition(letter + 1, altPosition: true));
            if (to.LineIndex != from.LineIndex) return default;
            var line = block.Lines[from.LineIndex];
            return new Rect(
                MathF.Min(from.CaretXCoord, to.CaretXCoord), top + line.YCoord, MathF.Abs(to.CaretXCoord - from.CaretXCoord), line.Height);
        }
        return default;
    }

    /// <summary>The text painted for that many pixels per unit, until it is given back.</summary>
    internal Texture? TakePicture(float pixelsPerUnit, float margin)
    {
        var found = FindPicture(pixelsPerUnit);
        if (found == null)
        {
            // Nobody will ask for the sizes of a text that has grown.
            DropUnused();
            pictures.Add(found = new Picture(pixelsPerUnit, Paint(pixelsPerUnit, margin)));
        }
        found.Users++;
        return found.Texture;
    }

    internal void GiveBack(Texture texture)
    {
        foreach (var picture in pictures)
            if (picture.Texture == texture) picture.Users--;
        if (IsKept == 0) DropUnused();
    }

    Picture? FindPicture(float pixelsPerUnit)
    {
        foreach (var picture in pictures)
            if (picture.Scale == pixelsPerUnit) return picture;
        return null;
    }

    internal void DropUnused()
    {
        foreach (var picture in pictures)
            if (picture.Users == 0) picture.Texture?.Dispose();
        pictures.RemoveAll(static picture => picture.Users == 0);
    }

    sealed class Picture(float scale, Texture? texture)
    {
        public float Scale => scale;
        public Texture? Texture => texture;
        public int Users { get; set; }
    }

    /// <summary>Paints the text, white where it has no colour of its own, with a margin round it for outlines and overhangs.</summary>
    public Texture? Paint(float pixelsPerUnit, float margin)
    {
        var width = (int)MathF.Ceiling((Size.X + 2 * margin) * pixelsPerUnit);
        var height = (int)MathF.Ceiling((Size.Y + 2 * margin) * pixelsPerUnit);
        if (Length == 0 || width <= 0 || height <= 0) return null;
        using var bitmap = new SKBitmap(
            new SKImageInfo(Math.Min(width, 8192), Math.Min(height, 8192), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(pixelsPerUnit);
        var options = new TextPaintOptions { Edging = SKFontEdging.Antialias, SubpixelPositioning = true, Hinting = SKFontHinting.None };
        foreach (var (block, top) in blocks)
        {
            var corner = new SKPoint(margin - Left, margin + top);
            PaintLetters(block, canvas, corner, options);
            foreach (var run in block.FontRuns)
                if (run.Style.StrikeThrough != StrikeThroughStyle.None) Strike(canvas, run, corner, 1 / pixelsPerUnit);
        }
        canvas.Flush();
        return new Texture(bitmap.Width, bitmap.Height, bitmap.Bytes);
    }

    /// <summary>The text library outlines each run as it comes to it. Where the font or the colour changes, as between Japanese and
    /// digits, that would lie on the last letter before: a 9 looked like a 5. It also paints dark letters thinner than white ones, so all
    /// are white first.</summary>
    static void PaintLetters(TextBlock block, SKCanvas canvas, SKPoint corner, TextPaintOptions options)
    {
        var styles = block.FontRuns.Select(static run => (Style)run.Style).ToArray();
        var colors = styles.Select(static style => style.TextColor).Distinct().ToArray();
        var isOutlined = Array.Exists(styles, static style => style.HaloWidth > 0);
        if (Array.TrueForAll(colors, static color => color == SKColors.White) && (styles.Length < 2 || !isOutlined))
        {
            block.Paint(canvas, corner, options);
            return;
        }
        if (isOutlined) PaintAs(static style => style.Modify(textColor: SKColors.Transparent));
        foreach (var color in colors)
        {
            using var filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
            using var tint = new SKPaint { ColorFilter = filter };
            canvas.SaveLayer(tint);
            PaintAs(style => style.Modify(textColor: style.TextColor == color ? SKColors.White : SKColors.Transparent, haloWidth: 0));
            canvas.Restore();
        }
        for (var i = 0; i < styles.Length; i++) block.FontRuns[i].Style = styles[i];

        void PaintAs(Func<Style, Style> change)
        {
            for (var i = 0; i < styles.Length; i++) block.FontRuns[i].Style = change(styles[i]);
            block.Paint(canvas, corner, options);
        }
    }

    /// <summary>The text library's own line is gone where it gets thinner than a pixel.</summary>
    static void Strike(SKCanvas canvas, FontRun run, SKPoint corner, float pixel)
    {
        using var paint = new SKPaint
        {
            Color = run.Style.TextColor, IsAntialias = true, StrokeWidth = MathF.Max(run.Style.FontSize / 18, 1.5f * pixel),
        };
        var x = corner.X + run.XCoord;
        var y = corner.Y + run.Line.YCoord + run.Line.BaseLine - run.Style.FontSize * 0.27f;
        canvas.DrawLine(x, y, x + run.Width, y, paint);
    }

    static Style ToStyle(TextStyle style, TextLook look, float letterSpacing = 0) => new()
    {
        FontSize = style.Size, FontWeight = style.Bold ? 700 : 400, FontItalic = style.Italic,
        LineHeight = look.LineHeight <= 0 ? 1 : look.LineHeight,
        StrikeThrough = style.Strike ? StrikeThroughStyle.Solid : StrikeThroughStyle.None, LetterSpacing = letterSpacing,
        TextColor = ToSkia(style.Color ?? Color.White), HaloWidth = look.Outline, HaloColor = ToSkia(look.OutlineColor),
    };

    static SKColor ToSkia(Color color)
    {
        var rgba = color.ToRgba();
        return new SKColor((byte)rgba, (byte)(rgba >> 8), (byte)(rgba >> 16), (byte)(rgba >> 24));
    }
}

public readonly record struct PlacedIcon(TextIcon Icon, Rect Place);
