using Tabletop;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Core;

/// <summary>Dates, numbers and lists as each language writes them.</summary>
public sealed class WrittenFormTests : IDisposable
{
    /// <summary>Which of them stands in a date depends on the system.</summary>
    const char NarrowSpace = '\u202f', FixedSpace = '\u00a0';

    readonly TextBench bench = new();

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(LanguageType.English, "Feb 21", "Feb 3, 2021", "+1.5% chance", "7%", "A, B, C", "Hero")]
    [InlineData(LanguageType.French, "21 févr.", "3 févr. 2021", "+1,5 % de chances", "7 %", "A, B, C", "Personnage")]
    [InlineData(LanguageType.Italian, "21 feb", "3 feb 2021", "+1,5% di probabilità", "7%", "A, B, C", "Eroe")]
    [InlineData(LanguageType.German, "21. Feb.", "3. Feb. 2021", "+1,5 % Chance", "7 %", "A, B, C", "Figur")]
    [InlineData(LanguageType.Spanish, "21 de feb", "3 de feb de 2021", "+1,5 % de probabilidad", "7 %", "A, B, C", "Personaje")]
    [InlineData(LanguageType.PortugueseBrazilian, "21 de fev.", "3 de fev. de 2021", "+1,5% de chance", "7%", "A, B, C", "Personagem")]
    [InlineData(LanguageType.Russian, "21 февр.", "3 февр. 2021 г.", "Шанс +1,5%", "7%", "A, B, C", "Герой")]
    [InlineData(LanguageType.Japanese, "2月21日", "2021年2月3日", "確率+1.5%", "7%", "A、B、C", "ヒーロー")]
    [InlineData(LanguageType.Korean, "2월 21일", "2021년 2월 3일", "확률 +1.5%", "7%", "A, B, C", "영웅")]
    [InlineData(LanguageType.ChineseTraditional, "2月21日", "2021年2月3日", "機率 +1.5%", "7%", "A、B、C", "英雄")]
    public void EachLanguageHasItsOwn(
        LanguageType language, string day, string date, string chance, string share, string list, string hero)
    {
        bench.Load(language);
        var end = new DateTime(2027, 2, 21, 12, 0, 0, DateTimeKind.Utc);
        Assert.Equal([day, date, chance, $"<color=#FF0000>{share}</color>", list, hero],
        [
            LocalizationUtility.GetMoment(Utc.GetDate(end), Utc.GetDate(end.AddDays(-30)), TimeZoneInfo.Utc).Replace(FixedSpace, ' '),
            LocalizationManager.LocalizeDate(new DateTime(2021, 2, 3)).Replace(NarrowSpace, ' ').Replace(FixedSpace, ' '),
            "[+N%_CHANCE]".Localize(1.5f),
            LocalizationManager.GetTextNonParamsColorPercentageSign("[PERCENT_N%]", ["<color=#FF0000>7</color>"]),
            LocalizationUtility.CreateLocalizedEnumeration(["A", "B", "C"]),
            LocalizationUtility.GetLocalizedTaskConditionType("Hero"),
        ]);
    }

    /// <summary>Whatever the system speaks, as in letters.</summary>
    [Theory]
    [InlineData(LanguageType.English, "Mon 12:30 AM")]
    [InlineData(LanguageType.German, "Mo 00:30")]
    [InlineData(LanguageType.Korean, "월 오전 12:30")]
    public void AnHourIsWrittenAsTheLanguageDoes(LanguageType language, string expected)
    {
        bench.Load(language);
        var end = new DateTime(2027, 1, 4, 0, 30, 0, DateTimeKind.Utc);
        var told = LocalizationUtility.GetMoment(Utc.GetDate(end), Utc.GetDate(end.AddDays(-1)), TimeZoneInfo.Utc);
        Assert.Equal(expected, told.Replace(NarrowSpace, ' ').Replace(FixedSpace, ' '));
    }

    /// <summary>The longer ones among whole numbers are ids.</summary>
    [Theory]
    [InlineData(LanguageType.English, "1,200 of 4,500.5", "Player 1200000")]
    [InlineData(LanguageType.German, "1.200 von 4.500,5", "Figur 1200000")]
    public void ThousandsAreSetApartInTextsToo(LanguageType language, string expected, string player)
    {
        bench.Load(language);
        Assert.Equal(expected, "[ITEM_N_SLASH_N]".Localize(1200, 4500.5f.Localize()));
        Assert.Equal(player, "[PLAYER_N]".Localize(1_200_000L));
    }

    [Theory]
    [InlineData(LanguageType.German, "[GOALS_STEPS]", "1 von 40 Schritten liegt hinter dir.")]
    [InlineData(LanguageType.French, "[ACHIEVEMENTS_TOLD]", "1 sur 40 déjà raconté.")]
    [InlineData(LanguageType.French, "[GOALS_STEPS]", "1 pas sur 40 déjà fait.")]
    [InlineData(LanguageType.French, "[SEASON_GOALS_DONE]", "1 sur 40 dansée")]
    [InlineData(LanguageType.Italian, "[ACHIEVEMENTS_TOLD]", "1 su 40 già raccontato.")]
    [InlineData(LanguageType.Italian, "[GOALS_STEPS]", "1 passo su 40 già fatto.")]
    [InlineData(LanguageType.Italian, "[SEASON_GOALS_DONE]", "1 ballo su 40")]
    public void TheFirstOfManyIsToldAsOne(LanguageType language, string text, string expected)
    {
        bench.Load(language);
        Assert.Equal(expected, text.Localize(1, 40));
    }

    [Theory]
    [InlineData(LanguageType.English, "Life left: 75%")]
    [InlineData(LanguageType.French, "Vie restante : 75 %")]
    public void AColonStandsAsEachLanguageWantsIt(LanguageType language, string expected)
    {
        bench.Load(language);
        var goal = PuzzleGoalRewardCellView.Template.Instantiate(null).GetComponent<PuzzleGoalRewardCellView>()!;
        goal.SetData(new PuzzleGoalReward(PuzzleGoal.LifeRemaining, 75, -2));
        Assert.Equal(expected, goal.GoalLabel.Text.Replace(FixedSpace, ' '));
        goal.Object.Destroy();
    }

    [Theory]
    [InlineData(LanguageType.English, "[COIN_NAME_PLURAL]", "Coins")]
    [InlineData(LanguageType.French, "[CRYSTAL_ARMORER_NAME_PLURAL]", "cristaux de Bodil")]
    [InlineData(LanguageType.PortugueseBrazilian, "[COIN_NAME_PLURAL]", "moedas")]
    [InlineData(LanguageType.PortugueseBrazilian, "[SHARDSPELL_NAME_PLURAL]", "Fragmentos de Feitiço")]
    public void ANameBehindItsNumberKeepsAllOfItsCapitalsOrNone(LanguageType language, string name, string expected)
    {
        bench.Load(language);
        Assert.Equal(expected, name.Localize().AfterNumber());
    }

    [Theory]
    [InlineData(LanguageType.English, "[FOOD_NAME_PLURAL]", "60 Food")]
    [InlineData(LanguageType.Spanish, "[FOOD_NAME_PLURAL]", "60 de comida")]
    [InlineData(LanguageType.Spanish, "[GEM_NAME_PLURAL]", "60 joyas")]
    [InlineData(LanguageType.Italian, "[FLUXRARE_NAME_PLURAL]", "60 fondenti rari")]
    public void AnAmountIsOfThingsOrOfSomething(LanguageType language, string name, string expected)
    {
        bench.Load(language);
        Assert.Equal(expected, LocalizationUtility.GetAmountOf("60", name));
    }

    [Theory]
    [InlineData("[ENDS_IN_N]", 4, "Endet in 4 Tagen")]
    [InlineData("[ENDS_IN_N]", 1, "Endet in 1 Tag")]
    [InlineData("[ENDS_IN:_N]", 4, "Noch 4 Tage")]
    public void GermanDaysFollowTheWordBeforeThem(string text, int days, string expected)
    {
        bench.Load(LanguageType.German);
        Assert.Equal(expected, text.Localize(LocalizationUtility.GetTimeSpan(TimeSpan.FromDays(days))));
    }

    [Theory]
    [InlineData(LanguageType.English)]
    [InlineData(LanguageType.German)]
    public void HowManyDaysAnEventLastsStandsOnOneLine(LanguageType language)
    {
        bench.Load(language);
        var text = Markup.Parse("[LIVEEVENT_DUNGEON_HELP]".Localize(5), new TextStyle(40));
        var days = string.Concat(text.SelectMany(section => section.Runs).Select(run => run.Text)).IndexOf('5');
        for (var width = 300; width < 900; width += 20)
        {
            var layout = new TextLayout(text, TextAlignment.Left, width, default);
            Assert.Equal(layout.GetCaret(days).Y, layout.GetCaret(days + 2).Y);
        }
    }

    [Fact]
    public void ATitleInCapitalsHasNoSmallLetterLeft()
    {
        bench.Load(LanguageType.German);
        Assert.Equal("FUSSSPUREN MIT WURZELN", "[QUEST_700002_02_NAME]".Localize().InCapitals());
    }
}
