/*
 * Checks the title, the level text and the room for texts on a full enemy badge. A rank names a
 * boss or miniboss, a difficulty above 0 takes the title over, and a boss is then added behind it;
 * level 0 reads "???".
 */
using Ostrevan.Client.Tests.Presentation;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class EnemyDifficultyBadgeTests : IDisposable
{
    readonly MenuBench bench = new(new Member(validateResources: false));

    public void Dispose() => bench.Dispose();

    /// <summary>A rank or a difficulty needs room before the texts.</summary>
    [Theory]
    [InlineData(0, 12, false, false, "", "12", 0.2f)]
    [InlineData(0, 0, true, false, "[BANNER_TITLE_BOSS]", "???", 0.25f)]
    [InlineData(0, 3, false, true, "[BANNER_TITLE_MINIBOSS]", "3", 0.25f)]
    [InlineData(1, 3, false, false, "[N_DIFFICULTY_ENEMY]", "3", 0.25f)]
    [InlineData(2, 3, true, false, "[N_DIFFICULTY_ENEMY] · [CHARACTER_BOSS]", "3", 0.25f)]
    public void TheFullBadgeTellsTheRank(
    int difficulty, int level, bool isBoss, bool isMiniBoss, string title, string levelText, float textsBegin)
    {
        // The left anchor begins at 0.2 and moves to 0.25 as soon as there is a title.
        var texts = new RectTransform { AnchorMin = new(0.2f, 0) };
        var badge = new EnemyDifficultyBadge
        {
            DisplayType = BadgeDisplayType.Full, LevelText = Kit.Text(""), EnemyNameText = Kit.Text(""), DifficultyText = Kit.Text(""),
            DifficultyTextObject = new SceneObject("Rank"), TextAreaTransform = texts,
        };
        var root = new SceneObject("Badge", new RectTransform()) { badge, new SceneObject("Texts", texts) }.Awaken();
        // The same data is set twice because the shift must not add up: a second 0.05 would put
        // the anchor at 0.3.
        for (var twice = 0; twice < 2; twice++) badge.SetData(100001, level, elementAffinity: -1, difficulty, isBoss, isMiniBoss);
        Assert.Equal((title, title != "", levelText),
            (badge.DifficultyText.Text, badge.DifficultyTextObject.ActiveSelf, badge.LevelText.Text));
        Assert.Equal(textsBegin, texts.AnchorMin.X, 0.001f);
        root.Destroy();
    }
}
