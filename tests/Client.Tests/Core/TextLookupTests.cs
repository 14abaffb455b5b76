using Ostrevan.Client.Tests.Server;
using Reltor;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

public sealed class TextLookupTests : IDisposable
{
    readonly TextBench bench = new TextBench().Load();

    public void Dispose() => bench.Dispose();

    static readonly object[] letters = ["a", "b", "c", "d", "e", "f", "g", "h", "i", "j"];

    [Theory]
    [InlineData("[NO_SUCH_KEY]", "[NO_SUCH_KEY]")]
    [InlineData("%10 %1", "j a")]
    [InlineData("Hello, %2", "Hello, b")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void PlaceholdersAreFilledAndUnknownKeysShown(string? text, string expected) =>
        Assert.Equal(expected, LocalizationManager.GetText(text, letters));

    [Fact]
    public void AFolderInATextBeginsNoNewLine()
    {
        var text = LocalizationManager.GetText("Copy it to\\n%1", @"C:\Users\nina");
        var shown = Markup.Parse(text, new TextStyle(20)).Single().Runs.Single().Text;
        Assert.Equal("Copy it to\nC:\\Users\\nina", shown.Replace("\u2060", ""));
    }

    [Fact]
    public void APercentSignTakesOnTheColourOfItsNumber()
    {
        Assert.Equal("<color=#FF0000>5%</color>",
            LocalizationManager.GetTextNonParamsColorPercentageSign("%1%", ["<color=#FF0000>5</color>"]));
        Assert.Equal("a0 a", LocalizationManager.GetTextNonParamsColorPercentageSign("%10 %1", letters));
        Assert.Equal("5%", LocalizationManager.GetTextNonParamsColorPercentageSign("%1%", [5]));
    }

    [Fact]
    public void TextsFitWhatThePlayerHolds()
    {
        foreach (var name in (string[])["HINT", "MOUSE_HINT", "CONSOLE_HINT", "CONSOLE_PS_HINT", "CONSOLE_PS5_HINT"])
            bench.Texts.AddOrUpdateEntry($"[{name}]", name);
        var label = new Label();
        SceneObject.Create("Label", transform: new RectTransform()).AddComponent(label);
        label.Object.AddComponent(new Localize { LocalizationCode = "[HINT]" });
        Assert.Equal("MOUSE_HINT", label.Text);
        bench.PressPadButton("Sony DualSense");
        Assert.Equal("CONSOLE_PS5_HINT", label.Text);
        bench.PressPadButton("Sony DualShock");
        Assert.Equal("CONSOLE_PS_HINT", LocalizationManager.GetText("[HINT]"));
        bench.PressPadButton("Wireless Controller", "054c:0ce6");
        Assert.Equal("CONSOLE_PS5_HINT", LocalizationManager.GetText("[HINT]"));
        bench.PressPadButton("Some pad");
        Assert.Equal("CONSOLE_HINT", LocalizationManager.GetText("[HINT]"));

        label.SetLocalizedTextAndOverrideLocalize("[COIN_NAME]");
        bench.Texts.OnLocalizationChanged();
        Assert.Equal("Coin", label.Text);
    }

    [Theory]
    [InlineData("[COIN_NAME]", "Coin")]
    [InlineData("Coins", "Coins")]
    public void ATemplateMayNameItsTextsByKey(string text, string expected)
    {
        var label = Kit.Text(text);
        label.Object.Awaken();
        Assert.Equal(expected, label.Text);
    }

    [Theory]
    [InlineData("", "Press <A> now", "Press  now")]
    [InlineData("Xbox pad", "<SWITCH_X> <PS4_CIRCLE>", "XB1:xb1_y XB1:xb1_b")]
    [InlineData("Switch Pro", "<X> <Y>", "Switch:switch_y Switch:switch_x")]
    [InlineData("PS4 pad", "<START>", "PS4:ps4_options")]
    [InlineData("Xbox pad", "<b>‘Wait’…</b>\\n–", "<b>'Wait'...</b>\n-")]
    public void ButtonTagsBecomePicturesOfThePlayersPad(string pad, string text, string expected)
    {
        if (pad != "") bench.PressPadButton(pad);
        var shown = bench.Texts.FixupEntry(text)
            .Replace("<sprite=\"Controller", "").Replace("IconsEmojiData\" name=\"", ":").Replace("\">", "");
        Assert.Equal(expected, shown);
    }

    [Fact]
    public void NumbersAreWrittenAsTheLanguageDoes()
    {
        Assert.Equal(["+5", "0", "-5", "1,234,567"],
            [5.Localize(showSign: true), 0.Localize(showSign: true), (-5).Localize(showSign: true), 1234567.Localize()]);
        Assert.Equal(["1.5", "2", "2.00"], [1.5f.Localize(), 2f.Localize(), LocalizationManager.Localize(2f, '0')]);
        Assert.Equal(["1,200", "Coin"], LocalizationManager.GetText(["1200", "[COIN_NAME]"]));
    }

    [Theory]
    [InlineData(90061, 1, "1d 1h")]
    [InlineData(172800, 1, "2 days")]
    [InlineData(172740, 2, "47h 59m")]
    [InlineData(7200, 1, "2h")]
    [InlineData(61, 1, "1m 01s")]
    [InlineData(59, 1, "59s")]
    [InlineData(-60, 1, "0s")]
    [InlineData(-61, 1, "")]
    public void ADurationIsToldInItsTwoLargestUnits(long seconds, int daysRequired, string expected) =>
        Assert.Equal(expected, LocalizationUtility.GetTimeSpan(seconds, daysRequiredForDayDisplay: daysRequired));

    [Theory]
    [InlineData(3492, "59m")]
    [InlineData(3541, "1h")]
    [InlineData(19_080, "5h 18m")]
    public void WhatHasNotBegunDoesNotLookLikeACountdown(int seconds, string expected) =>
        Assert.Equal(expected, LocalizationUtility.GetDuration(seconds));

    [Fact]
    public void ACountdownShowsWhatIsLeftAndTellsWhenItIsOver()
    {
        var label = new Label();
        SceneObject.Create("Label", transform: new RectTransform()).AddComponent(label);
        var updates = 0;
        var ends = 0;
        object?[] extra = ["x", "y"];
        MecUtility.BeginUpdateCountdownLabel(label, Utc.GetDate() + 30, 0, () => ends++, "%1 %2 %3", _ => updates++, "", extra);
        Assert.Matches("^x y (30|29)s$", label.Text);
        bench.Assets.Frames(3);
        Assert.Equal((4, 0, 2), (updates, ends, extra.Length));

        MecUtility.BeginUpdateCountdownLabel(label, Utc.GetDate() - 10, 0, () => ends += 10, "", _ => updates = 0);
        bench.Assets.Frames(3);
        Assert.Equal((0, 10), (updates, ends));
        MecUtility.BeginUpdateCountdownLabel(label, Utc.GetDate() - 10, 0, null, "[KINGDOM_COMES_IN]");
        Assert.Equal("[SOON]".Localize(), label.Text);
        Assert.Throws<ArgumentNullException>(() => MecUtility.BeginUpdateCountdownLabel(null, 0, 0, null));
    }

    /// <summary>Game time stands still meanwhile.</summary>
    [Fact]
    public void ACountdownOfDaysIsRightSoonAfterTheComputerHasSlept()
    {
        var label = new Label();
        SceneObject.Create("Label", transform: new RectTransform()).AddComponent(label);
        using var clock = new LaterClock(TimeSpan.Zero);
        var ends = 0;
        MecUtility.BeginUpdateCountdownLabel(label, Utc.GetDate() + 27 * 60 * 60 + 50 * 60, 0, () => ends++);
        bench.Assets.Frames(3);
        clock.Lead = TimeSpan.FromHours(28);
        bench.Assets.Frames(30);
        Assert.Equal(1, ends);
    }
}
