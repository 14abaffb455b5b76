using Ostrevan.Server.Social;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What the game's own people say to each other.</summary>
public sealed class SmallTalkTests(ServerContentFixture fixture, ITestOutputHelper output)
{
    const int Hour = 60 * 60, Week = 7 * 24 * Hour, LongestLine = 160, LongestGrunt = 4;

    public static TheoryData<LanguageType> Languages =>
        [.. Enum.GetValues<LanguageType>().Except([LanguageType.ChineseSimplified, LanguageType.Count])];

    /// <summary>Also printed, to be read: whatever sounds like a machine is to be mended.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void AWeekOfItIsPleasantCompany(LanguageType language)
    {
        var talk = new SmallTalk(fixture.Content, new MadeUpPeople(fixture.Content), language);
        var start = GameVariables.GetLastWeeklyReset(1_800_000_000);
        var lines = talk.Between(start, start + Week, channel: 1).ToArray();
        foreach (var (date, speaker, text) in lines) output.WriteLine($"{Utc.ConvertToDateTime(date):ddd HH:mm} {speaker.Name}: {text}");

        Assert.Equal(lines.OrderBy(line => line.Date), lines);
        Assert.All(lines, line => Assert.InRange(line.Text.Length, 1, LongestLine));
        Assert.DoesNotContain(lines, line => line.Text.Contains('%') || line.Text.Contains(", !") || line.Text.Contains(", ."));
        // At night they sleep, but for the last words of the evening.
        Assert.DoesNotContain(lines, line =>
            TimeZoneInfo.ConvertTimeFromUtc(Utc.ConvertToDateTime(line.Date), TimeZoneInfo.Local).Hour is > 0 and < 7);
        // Who plays two hours a day hears nothing twice on the same evening, and little on the next.
        for (var day = 0; day < 6; day++)
        {
            var today = Evening(day);
            var tomorrow = Evening(day + 1);
            Assert.Distinct(today);
            Assert.InRange(today.Intersect(tomorrow).Count(), 0, today.Length / 2);
        }

        string[] Evening(int day) =>
            [.. lines.Where(line => (line.Date - start) / Hour - day * 24 is 19 or 20).Select(line => line.Text).Where(
                text => text.Length > LongestGrunt)];
    }

    [Theory]
    [InlineData(LanguageType.English, "Are you a bot?", "the game")]
    [InlineData(LanguageType.English, "is anybody here a real person", "the game")]
    [InlineData(LanguageType.English, "You are a robot, Tib!", "the game")]
    [InlineData(LanguageType.English, "am i talking to a human", "the game")]
    [InlineData(LanguageType.English, "hello, is anybody a player here?", "the game")]
    [InlineData(LanguageType.French, "Es-tu un robot ?", "jeu")]
    [InlineData(LanguageType.Italian, "Sei un bot?", "gioco")]
    [InlineData(LanguageType.German, "Bist du ein Mensch?", "spiel")]
    [InlineData(LanguageType.German, "Gibt es hier Spieler?", "spiel")]
    [InlineData(LanguageType.Spanish, "¿Eres un bot?", "juego")]
    [InlineData(LanguageType.PortugueseBrazilian, "Você é um robô?", "jogo")]
    [InlineData(LanguageType.Russian, "Ты бот?", "игр")]
    [InlineData(LanguageType.Japanese, "あなたはAIですか？", "ゲーム")]
    [InlineData(LanguageType.Korean, "너 봇이야?", "게임")]
    [InlineData(LanguageType.ChineseTraditional, "你是機器人嗎？", "遊戲")]
    public void NobodyPretendsToBeAPlayer(LanguageType language, string said, string truth)
    {
        var people = new MadeUpPeople(fixture.Content);
        var talk = new SmallTalk(fixture.Content, people, language);
        foreach (var (luck, person) in people.All.Index())
            Assert.Contains(truth, talk.Answer(person, said, "Wat", luck), StringComparison.OrdinalIgnoreCase);
    }

    [Fact]
    public void KingdomsGreetNewcomersInTheirLanguage()
    {
        var people = new MadeUpPeople(fixture.Content);
        var greetings = Enum.GetValues<LanguageType>().Except([LanguageType.ChineseSimplified, LanguageType.Count])
            .Select(language => new SmallTalk(fixture.Content, people, language).Read("[MADEUPKINGDOM_SOUP_GREETING]")).ToArray();
        Assert.Distinct(greetings);
        Assert.DoesNotContain(greetings, greeting => greeting.StartsWith('['));
    }
}
