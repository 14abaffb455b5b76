using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class SeasonMenu
{
    const float ClothTop = 116, ClothHem = 26;

    [Template(AssetAddressConstants.Menu_Season)]
    static SceneObject Build() => Build(new SeasonMenu());

    [Template(AssetAddressConstants.Menu_SeasonArchive)]
    static SceneObject BuildArchive() => Build(new SeasonMenu());

    [Sample]
    static MenuData? Sample(Member member, Template template) =>
        template.Name == AssetAddressConstants.Menu_SeasonArchive ? SampleSeasonMap.Open(member) : null;

    static SceneObject Build(SeasonMenu menu)
    {
        menu.SystemBarMode = SystemBarModeType.Full;
        menu.MenuRoomRequest = (int)RoomType.Season;
        menu.InitialTabIndex = (int)TabType.StoryQuest;
        menu.HelpTutorialId = Tutorials.Id.Seasons;
        var story = SeasonMenuTabPanelStoryQuest.Create(() => menu);
        menu.InitialSelection = story.StoryBattleDetails.ActionButton.Button!.Rectangle;
        (string Name, StateTabPanel Page)[] pages =
        [
            ("[STORY]", SeasonMenuTabPanelStory.Create(() => menu)), ("[STORY]", story),
            ("[SEASON_TAB_BATTLES]", SeasonMenuTabPanelBattles.Create(() => menu)),
            ("[SEASON_TAB_GOALS]", SeasonMenuTabPanelGoals.Create()),
            ("[SEASON_TAB_WARDROBE]", SeasonMenuTabPanelRewards.Create()), ("[SEASON_TAB_DINNER]", SeasonMenuTabPanelSeasonPass.Create()),
        ];
        return StateTabs.Build(menu, (int)TabType.Count, pages);
    }

    /// <summary>The Duchess's cloth: seen from above, then hanging down as far as there is room.</summary>
    internal static SceneObject BuildCloth()
    {
        var cloth = Kit.Box("Cloth");
        cloth.Add(Kit.Thing("cloth_front", keepsAspect: false).Within(Vector2.Zero, Vector2.One));
        foreach (var (part, edge, height) in new[] { ("cloth_top", 1, ClothTop), ("cloth_hem", 0, ClothHem) })
        {
            var strip = Kit.Thing(part, keepsAspect: false);
            cloth.Add(strip);
            var place = (RectTransform)strip.Transform;
            place.AnchorMin = new Vector2(0, edge);
            place.AnchorMax = new Vector2(1, edge);
            place.Pivot = new Vector2(0.5f, edge);
            place.SizeDelta = new Vector2(0, height);
        }
        return cloth;
    }
}
