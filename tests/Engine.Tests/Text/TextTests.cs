using System.Numerics;

namespace Tabletop.Tests.Text;

public sealed class TextTests : IDisposable
{
    const string Icon = "<sprite=\"a\" name=\"b\">";

    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    static string Describe(string markup) =>
        string.Join("|", Markup.Parse(markup, new TextStyle(20)).SelectMany(section => section.Runs).Select(run =>
            run.Icon != null ? $"({run.Icon.Address} {run.Icon.Height})"
            : $"{run.Text}{(run.Style.Bold ? "*" : "")}{(run.Style.Size == 20 ? "" : $"@{run.Style.Size}")}"
                + $"{(run.Style.Color is { } c ? $"#{c.ToRgba() & 0xffffff:x6}" : "")}"));

    [Theory]
    [InlineData("a<b>b</b>c", "a|b*|c")]
    [InlineData("<color=#0000ff>x<color=\"#00ff00\">y</color>z</color>w", "x#ff0000|y#00ff00|z#ff0000|w")]
    [InlineData("<#ff0000>open to the end", "open to the end#0000ff")]
    [InlineData("<size=75%>s</size><size=#24>t", "s@15|t@24")]
    [InlineData("I <3 you > me", "I <3 you > me")]
    [InlineData("a<br>b\\nc", "a\nb\nc")]
    [InlineData("5 <sprite=\"SA_Gems\" name=\"ice\"> now", "5 |(SA_Gems[ice] 20)| now")]
    [InlineData("<size=0>x</size></color></b>", "x")]
    public void MarkupIsRead(string markup, string expected) => Assert.Equal(expected, Describe(markup).Replace("<size=0>", ""));

    [Theory]
    [InlineData("<style=\"CurrencyIcon\">gem</style> 5", "[gem] 5")]
    [InlineData("3<style=Denominator>(x2)", "3<b>(x2)</b>")]
    [InlineData("<style=Denominator><style=\"CurrencyIcon\">gem</style></style>", "<b>[gem]</b>")]
    [InlineData("<style=Unknown>text</style>", "text")]
    public void StylesAreMacrosThatMayStayOpen(string markup, string expected)
    {
        var macros = new TextMacros();
        macros.Define("CurrencyIcon", name => $"[{name}]");
        macros.Define("Denominator", inner => $"<b>{inner}</b>");
        Assert.Equal(expected, macros.Expand(markup));
    }

    [Fact]
    public void AnIconTakesTheRoomOfItsPicture()
    {
        var style = new TextStyle(100);
        var layout = new TextLayout(
            [new TextSection(null,
                [new TextRun("12", style), new TextRun("", style, new TextIcon("atlas", "gem", 100)), new TextRun("x", style)])],
            TextAlignment.Left, null, default);
        Assert.Equal(100, layout.GetCaret(3).X - layout.GetCaret(2).X, 1f);
    }

    /// <summary>What lies outside of its measure is not painted.</summary>
    [Fact]
    public void ACentredLineBelowALongerOneIsMeasuredToItsEnd()
    {
        var style = new TextStyle(30);
        var layout = new TextLayout(
            [
                new TextSection(null, [new TextRun("A long line", style)]),
                new TextSection(TextAlignment.Center, [new TextRun("short", style)]),
            ],
            TextAlignment.Left, 300, default);
        Assert.InRange(layout.GetCaret(layout.Length).X, 150, layout.Left + layout.Size.X + 1);
    }

    [Fact]
    public void ALabelMeasuresWhileInactiveWrapsAndShrinksToFit()
    {
        var label = new Label { Text = "A long sentence that needs more than one line in a narrow place.", FontSize = 30 };
        var box = new RectTransform { SizeDelta = new(300, 60) };
        new SceneObject("box", box) { ActiveSelf = false }.Add(label);
        label.Object.Awaken();
        var free = label.GetPreferred(0);
        Assert.InRange(free, 700, 1200);
        Assert.InRange(label.GetPreferred(1), 100, 250);
        Assert.True(label.TextSize.Y <= 60.5f, $"{label.TextSize}");
        box.SizeDelta = new(1300, 60);
        Assert.InRange(label.TextSize.Y, 30, 50);
    }

    [Theory]
    [InlineData("Ausrüstung")]
    [InlineData("12.345.678")]
    [InlineData("12\u202F345\u202F678")]
    [InlineData("+123456%")]
    [InlineData("(1234567)")]
    public void LettersShrinkBeforeAWordBreaks(string text)
    {
        var label = new Label { Text = text, FontSize = 40, MinimumSize = 10 };
        new SceneObject("box", new RectTransform { SizeDelta = new(150, 200) }).Add(label);
        Assert.False(label.BreaksWords);
        Assert.InRange(label.TextSize.Y, 10, 50);
    }

    [Theory]
    [InlineData("Самоцветы:")]
    [InlineData("Lamplighter's")]
    public void AWordIsBrokenAlsoWhereOnlyItsEndFindsNoRoom(string word)
    {
        for (var width = 100; width < 400; width += 3)
        {
            var layout = new TextLayout(
                [new TextSection(null, [new TextRun($"{word} 750", new TextStyle(40))])], TextAlignment.Center, width, default);
            Assert.Equal(layout.GetPlace(0).Y != layout.GetPlace(word.Length - 1).Y, layout.BreaksWords);
        }
    }

    /// <summary>Korean breaks between words only, Japanese anywhere, but leaves no letter alone; nor does French its marks, and a path its
    /// drive.</summary>
    [Theory]
    [InlineData("남의 돈으로 사는 사람들은 늘 웃는다")]
    [InlineData("敵のとなりの丸い印が、その属性です。")]
    [InlineData("« Ne bouge pas. Ça fait juste du bruit. »")]
    [InlineData(@"C:\Users\nina\AppData\Local\Ostrevan")]
    public void LinesBreakWhereReadersExpectIt(string text)
    {
        for (var width = 200; width < 700; width += 10)
        {
            var layout = new TextLayout(
                [new TextSection(null, [new TextRun(text, new TextStyle(40))])], TextAlignment.Center, width, default);
            Assert.False(layout.BreaksWords);
            Assert.Equal(text.Length, layout.LetterCount);
            // Each letter is seen while the text appears, but for blanks at the ends of lines.
            var places = Enumerable.Range(0, layout.Length).Select(layout.GetPlace).Where(place => place.Width > 0).ToArray();
            Assert.InRange(places.Length, text.Replace(" ", "").Length, text.Length);
            Assert.All([places[0], places[^1]], end => Assert.True(places.Count(place => place.Y == end.Y) > 2));
        }
    }

    [Theory]
    [InlineData("Whoever has one line has to come to the point, and most never do.")]
    [InlineData("敵のとなりの丸い印が、その属性です。敵のとなりの丸い印が、その属性です。")]
    [InlineData("남의 돈으로 사는 사람들은 늘 웃는다")]
    [InlineData("WWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWW")]
    [InlineData($"1 {Icon} 2 {Icon} 3 {Icon} 4 {Icon} <b>and</b> 5 {Icon}")]
    public void WhatFindsNoRoomInTheOnlyLineIsLeftOut(string markup)
    {
        var sections = Markup.Parse(markup, new TextStyle(40));
        var whole = new TextLayout(sections, TextAlignment.Left, null, default);
        for (var width = 100; width < whole.Size.X; width += 7)
        {
            var layout = new TextLayout(sections, TextAlignment.Left, width, default, isAbridged: true);
            Assert.InRange(layout.Size.X, width * 0.3f, width);
            Assert.Equal(whole.Size.Y, layout.Size.Y, 1f);
            Assert.InRange(layout.LetterCount, 1, whole.LetterCount - 1);
            foreach (var icon in layout.Icons) Assert.InRange(icon.Place.X + icon.Place.Width, 0, width);
        }
    }

    /// <summary>Also when one of them has a colour of its own.</summary>
    [Theory]
    [InlineData("持續 3 回合，每回合打碎寶石", 3)]
    [InlineData("持續 <color=red>3</color> 回合，每回合打碎寶石", 3)]
    [InlineData("下一道菜 <sprite=\"SA_Gems\" name=\"ice\"> 97", 5)]
    [InlineData("Une ceinture pour 1 000 joyaux", 18)]
    public void ANumberStaysWithWhatItCounts(string markup, int first)
    {
        for (var width = 120; width < 400; width += 5)
        {
            var layout = new TextLayout(Markup.Parse(markup, new TextStyle(40)), TextAlignment.Left, width, default);
            Assert.Equal(layout.GetPlace(first).Y, layout.GetPlace(first + 2).Y);
        }
    }

    [Theory]
    [InlineData("Otra vez en ", "4h 59m")]
    [InlineData("De nouveau 5 combats dans ", "4 h 59 min")]
    [InlineData("Новый код будет через ", "4 ч 59 мин")]
    public void ATimeStaysOnOneLine(string before, string time)
    {
        var narrowest = (int)MathF.Ceiling(Measure(time)) + 1;
        for (var width = narrowest; width < narrowest + 300; width += 5)
        {
            var layout = new TextLayout(Markup.Parse(before + time, new TextStyle(40)), TextAlignment.Left, width, default);
            Assert.Equal(layout.GetPlace(before.Length).Y, layout.GetPlace(before.Length + time.Length - 1).Y);
        }

        static float Measure(string text) =>
            new TextLayout(Markup.Parse(text, new TextStyle(40)), TextAlignment.Left, null, default).Size.X;
    }

    [Fact]
    public void JapaneseLinesEndBetweenPhrases()
    {
        string[] phrases = ["同じ", "色の", "ジェムを", "そろえましょう"];
        for (var width = 300; width < 700; width += 10)
        {
            var run = new TextRun(string.Concat(phrases), new TextStyle(40));
            var layout = new TextLayout([new TextSection(null, [run])], TextAlignment.Left, width, default);
            var places = Enumerable.Range(0, layout.Length).Select(layout.GetPlace).Where(place => place.Width > 0).ToArray();
            var start = 0;
            foreach (var phrase in phrases)
            {
                Assert.Single(places[start..(start + phrase.Length)].Select(place => place.Y).Distinct());
                start += phrase.Length;
            }
        }
    }

    /// <summary>In Japanese, where another font follows the digits, 39 minutes were read as 35.</summary>
    [Fact]
    public void NoOutlineLiesOnTheLetterBefore()
    {
        var look = new TextLook(Outline: 6, OutlineColor: Color.Black);
        var style = new TextStyle(20);
        var twoColors = Paint(look, new TextRun("8", style), new TextRun("8", style with { Color = Color.White }));
        Assert.Equal(Paint(look, new TextRun("88", style)), twoColors);
    }

    /// <summary>On parchment, a text with a red word in it looked thinner than its neighbours.</summary>
    [Fact]
    public void DarkLettersAreAsStrongAsThoseThatAreTinted()
    {
        var style = new TextStyle(20);
        Assert.Equal(CoverOf(style), CoverOf(style with { Color = Color.Parse("3a2212") }));

        static byte[] CoverOf(TextStyle style) => [.. Paint(default, new TextRun("8", style)).Where((_, i) => i % 4 == 3)];
    }

    static byte[] Paint(TextLook look, params TextRun[] runs) =>
        new TextLayout([new TextSection(null, [.. runs])], TextAlignment.Left, width: null, look).Paint(2, margin: 8)!.Pixels!;

    [Fact]
    public void OnlySharpPicturesOfTheTextAreDrawnAndARestingTextIsPaintedOnce()
    {
        var label = new Label { Text = "Ostrevan", Color = Color.Parse("f6e9cf") };
        new SceneObject("canvas", new RectTransform())
        {
            new Canvas(), new SceneObject("label", new RectTransform { SizeDelta = new(400, 50) }) { label },
        }.Awaken();
        bench.Frames();
        var run = Assert.Single(bench.Engine.Picture.Interface.Runs);
        var texture = run.Style.Texture!;
        Assert.Contains(texture.Pixels!, value => value == 255);
        bench.Frames(3);
        Assert.Same(texture, bench.Engine.Picture.Interface.Runs[0].Style.Texture);
    }

    [Fact]
    public void LabelsThatSayTheSameShareAPictureUntilItIsLongForgotten()
    {
        var label = new Label { Text = "Ostrevan" };
        var other = new Label { Text = "Lamp" };
        new SceneObject("canvas", new RectTransform())
        {
            new Canvas(), new SceneObject("label", new RectTransform { SizeDelta = new(400, 50) }) { label },
            new SceneObject("other", new RectTransform { SizeDelta = new(400, 50) }) { other },
        }.Awaken();
        bench.Frames();
        var texture = bench.Engine.Picture.Interface.Runs[0].Style.Texture!;
        other.Text = "Ostrevan";
        bench.Frames();
        Assert.All(bench.Engine.Picture.Interface.Runs.ToArray(), run => Assert.Same(texture, run.Style.Texture));

        other.Text = "Lamp";
        for (var i = 0; i < 1200; i++) (label.Text, _) = ($"{i}", label.TextSize);
        bench.Frames();
        Assert.True(texture.IsReleased);
    }

    [Fact]
    public void TextsWithColouredWordsShareAPictureWithThoseOfTheirOwnColourOnly()
    {
        Label[] labels = [.. new[] { Color.White, Color.White, Color.Black }.Select(color =>
            new Label { Text = "Level <color=#ff0000>30</color>", Color = color })];
        new SceneObject("canvas", new RectTransform())
        {
            new Canvas(), labels.Select(label => new SceneObject("label", new RectTransform { SizeDelta = new(400, 50) }) { label }),
        }.Awaken();
        bench.Frames();
        var textures = bench.Engine.Picture.Interface.Runs.ToArray().Select(run => run.Style.Texture).Distinct();
        Assert.Equal(2, textures.Count());
    }
}
