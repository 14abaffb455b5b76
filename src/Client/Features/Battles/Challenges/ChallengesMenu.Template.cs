namespace Ostrevan.Client;

public sealed partial class ChallengesMenu
{
    [Template(AssetAddressConstants.Menu_Challenges)]
    static SceneObject Build()
    {
        var timer = Kit.Text("", FontSizes.Note, Palette.Light, bold: true, alignment: Anchor.MiddleCenter);
        PanelChallengeTypeBattles[] panels =
        [
            PanelChallengeTypeBattles.Create(BattleData.Type.ChallengeSkirmish, "[SKIRMISHES]", "[SKIRMISH_LOCKED]"),
            PanelChallengeTypeBattles.Create(BattleData.Type.ChallengeDungeon, "[DUNGEONS]", "[DUNGEON_LOCKED]"),
        ];
        ChallengesMenu? menu = null;
        var loadout = HeaderLoadoutItems.Create(() => menu!);
        menu = new ChallengesMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Quests, ResetTimerText = timer, BattlePanels = panels,
            HeaderLoadoutItems = loadout,
        };
        // The magnifying glass on the first card would come before it.
        menu.InitialSelection = panels[0].Rectangle;
        var hero = Kit.Row(0, Kit.Spacer(), loadout.Object.Sized(HeaderLoadoutItems.LeastWidth, HubTile.WideHeight), Kit.Spacer())
            .Tall(HubTile.WideHeight);
        var content = Kit.Column(12, timer, Kit.Halves([.. panels.Select(panel => panel.Object)]).Growing(), hero);
        var root = Kit.Menu(menu, MenuBlocker.Build(), content);
        root.Add(new ChallengesLayout { Content = content });
        return root;
    }

    sealed class ChallengesLayout : WindowLayout
    {
        const float Margin = 40, NarrowMargin = 24;

        public required SceneObject Content { get; init; }

        protected override void Arrange()
        {
            var margin = IsNarrow ? NarrowMargin : Margin;
            ((RectTransform)Content.Transform).Stretch(
                margin, NarrowMargin, margin, SystemBarLook.GetBottom(IsNarrow) + (IsNarrow ? Margin : NarrowMargin));
        }
    }
}
