using Tabletop;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Core;

/// <summary>Texts put together from others, as the player reads them.</summary>
public sealed class ComposedTextTests : IDisposable
{
    readonly TextBench bench = new TextBench().Load();

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData("", "")]
    [InlineData("a", "a")]
    [InlineData("a b", "a and b")]
    [InlineData("a b c d", "a, b, c, and d")]
    public void ListsReadLikeSentences(string items, string text) =>
        Assert.Equal(text, LocalizationUtility.CreateLocalizedListString(items.Split(' ', StringSplitOptions.RemoveEmptyEntries)));

    [Theory]
    [InlineData("Defeat %EnemyTypeLevel% foes with %WeaponType%.", "WeaponType", "Bow", 0, "Defeat %EnemyTypeLevel% foes with bow.")]
    [InlineData("Use %ElementGear_string%.", "ElementGear", "Fire", 0, "Use Fire.")]
    [InlineData("Wear a %ElementGear_int%.", "ElementGear", null, 10, "Wear a ring.")]
    [InlineData("Wear a %ElementGear_int%.", "ElementGear", null, 12, "Wear a %ElementGear_int%.")]
    [InlineData("Raise %LevelType%.", "LevelType", "Hero", 0, "Raise Hero.")]
    [InlineData("Raise %LevelType%.", "LevelType", "Paladin", 0, "Raise a Paladin.")]
    [InlineData("Match %GemColor%.", "GemColor", null, 2, "Match 5 red gems.")]
    [InlineData("Reach %Level%.", "Level", null, 1200, "Reach 1,200.")]
    public void ATaskTellsItsConditions(string text, string name, string? value, int number, string expected) =>
        Assert.Equal(expected, LocalizationUtility.UpdateTaskConditions(
            text, new Dictionary<string, TaskData.ConditionPair> { [name] = new() { String = value, Int = number } }, taskAmount: 5));

    [Theory]
    [InlineData("<b>Hi</b> there", "Hi there")]
    [InlineData("5 > 3 <i>yes</i>", "5 > 3 yes")]
    [InlineData("a < b > c", "a  c")]
    [InlineData("I <3 you", "I <3 you")]
    public void TagsAreTakenOut(string text, string expected) => Assert.Equal(expected, TextUtility.RemoveTags(text));

    [Fact]
    public void ATextWithoutItsColoursKeepsAllElse() =>
        Assert.Equal("Deals <b>180</b> damage", TextUtility.RemoveColors("Deals <color=#ffaa00><b>180</b></color> damage"));

    [Theory]
    [InlineData("[b][i]", "")]
    [InlineData("[b]bold [oops", "<b>bold [oops")]
    [InlineData("hi[b]", "hi<b>")]
    [InlineData("[#FF0000]red[#] x", "<color=#FF0000>red</color> x")]
    [InlineData("[#f80]orange[#]", "<color=#FF8800>orange</color>")]
    [InlineData("[brb] hi", "<b> hi")]
    [InlineData("[hello]there", "there")]
    [InlineData("a ] [i]b[i]", "a ] <i>b</i>")]
    [InlineData("[] [x", "[] [x")]
    public void AChatKnowsItsOwnTags(string typed, string shown) => Assert.Equal(shown, ChatTextUtility.ApplyTextTags(typed));

    [Theory]
    [InlineData("[LFG] two for a dungeon")]
    [InlineData("[brb]")]
    [InlineData("[Ladle [x2]] and [B]soup", "[Ladle [x2]] and <b>soup")]
    [InlineData("[bold]loud[BOLD], [#f80]warm[#]", "<b>loud</b>, <color=#FF8800>warm</color>")]
    [InlineData("[b]loud[/b], [#f80]warm[/#] and[/i] soft", "<b>loud</b>, <color=#FF8800>warm</color> and soft")]
    public void WordsInBracketsAreSaidUnlessTheyAreTags(string typed, string? said = null) =>
        Assert.Equal(said ?? typed, ChatTextUtility.Compose(typed, new Member(validateResources: false)));

    [Fact]
    public void PicturesStandForWordsThatThePlayerOwns()
    {
        var before = ChatTextUtility.Inst;
        before?.Deinit();
        var chat = new ChatTextUtility();
        chat.Init();
        try
        {
            var emoji = new EmojiPackData.EmojiData { FileBase = "smile", Aliases = [":smile:"] };
            var laugh = new EmojiPackData.EmojiData { FileBase = "laugh", Aliases = [":D"] };
            var heart = new EmojiPackData.EmojiData { FileBase = "heart", Aliases = ["<3"] };
            ChatTextUtility.AddEmojiData([new EmojiPackData { Emojis = [laugh, emoji, heart] }]);

            Assert.Equal($"so {TextUtility.ChatEmoji(emoji)}", ChatTextUtility.ApplyEmojisToText("so :smile:"));
            Assert.Equal($"{TextUtility.ChatEmoji(emoji)}Dear", ChatTextUtility.ApplyEmojisToText(":smile:Dear"));
            Assert.Equal(
                $"You {TextUtility.ChatEmoji(heart)}, {TextUtility.ChatEmoji(laugh)}猫", ChatTextUtility.ApplyEmojisToText("You <3, :D猫"));
            Assert.All(["LFG:Dungeon, level <30", "life <3.5%, <3%"], said => Assert.Equal(said, ChatTextUtility.ApplyEmojisToText(said)));
            Assert.Equal("", ChatTextUtility.FilterEmojiAlias(":sm:smile:ile:", ":smile:"));
            Assert.Equal("x", ChatTextUtility.FilterEmojiAliases("x", [""], 0, 50));
        }
        finally
        {
            chat.Deinit();
            before?.Init();
            ChatTextUtility.AddEmojiData(before == null ? null : DataManager<EmojiPackData>.Inst?.AllData);
        }
    }

    [Fact]
    public void WhoIsBlockedIsNotRead()
    {
        const string kingdom = "9|Seven Chairs|[KINGDOM_N]|4";
        var reader = new Member(validateResources: false) { MemberId = 7, IsPlatformUgcBlocked = () => true };

        Assert.Equal("Seven Chairs", LocalizationUtility.GetUgcSafeTextFromString(kingdom, null));
        Assert.Equal("[KINGDOM_N]".Localize(4), LocalizationUtility.GetUgcSafeTextFromString(kingdom, reader));
        Assert.Equal("[KINGDOM_N]", LocalizationUtility.GetName((IKingdomInfo?)null, reader));
    }

    /// <summary>One may be called "Too Many Lanterns" or "Friends of the Goose". In English and Portuguese capitals do it.</summary>
    [Theory]
    [InlineData(LanguageType.French)]
    [InlineData(LanguageType.Italian)]
    [InlineData(LanguageType.German)]
    [InlineData(LanguageType.Spanish)]
    [InlineData(LanguageType.Russian)]
    [InlineData(LanguageType.Japanese)]
    [InlineData(LanguageType.Korean)]
    [InlineData(LanguageType.ChineseTraditional)]
    public void TheNameOfAKingdomASeasonOrAnEventIsSetApartFromItsSentence(LanguageType language)
    {
        bench.Load(language);
        string[] sentences =
        [
            "[KINGDOM_INVITE_BODY]", "[MAIL_ADVENTURE_BODY]", "[MAIL_EVENT_BODY]", "[NEWS_BODY_SEASON_ARCHIVE_OPEN]",
            "[NEWS_BODY_UPCOMING_SEASON_ARCHIVE_BONUS]", "[NEWS_BODY_UPCOMING_SEASON_ARCHIVE_OPEN]",
            "[NEWS_SEASON_DIFFICULTY_00_DESCRIPTION]", "[NEWS_SEASON_DIFFICULTY_01_DESCRIPTION]",
            "[NEWS_SEASON_DIFFICULTY_02_DESCRIPTION]", "[NEWS_SEASON_ENDING_HEADING]",
        ];
        Assert.All(sentences, key => Assert.Matches("[„«「'(] ?NAME ?[“»」')]|NAME ?[:,、]|: NAME", key.Localize("NAME", "NAME", 2)));
    }

    [Theory]
    [InlineData(Anchor.UpperLeft, 0, 1)]
    [InlineData(Anchor.MiddleRight, 1, 0.5)]
    [InlineData(Anchor.LowerCenter, 0.5, 0)]
    [InlineData((Anchor)9, 0.5, 0.5)]
    public void ATextRestsOnItsAnchor(Anchor anchor, float x, float y) =>
        Assert.Equal(new System.Numerics.Vector3(x, y, 0), TextAlignmentUtility.CreatePivot(anchor));
}
