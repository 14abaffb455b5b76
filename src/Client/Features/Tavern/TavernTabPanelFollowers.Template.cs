using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class TavernTabPanelFollowers
{
    const float ButtonWidth = 300, ButtonHeight = 72, Gap = 12;

    internal static TavernTabPanelFollowers Create()
    {
        TavernTabPanelFollowers panel = null!;
        var rounds = TownRounds.Build(role => panel.SelectFollower(role));
        var displays = FollowerWork.Roles.ToDictionary(role => role, TavernFollowerDisplay.Create);
        var collect = Kit.CallToAction("[COLLECT_ALL]", () => panel.OnCollectAllEvent());
        panel = new TavernTabPanelFollowers
        {
            Rounds = rounds.GetComponent<TownRounds>()!, Displays = displays, CollectAllResourcesButton = TWButton.On(collect),
            CitadelButton = TavernCitadelButton.Create(() => panel.SelectFollower(Constants.Followers.Citadel)),
            StoryButton = (VyrnButton)Kit.CallToAction("[CONTINUE_STORY]", () => panel.Menu!.Send(MenuMessages.ShowStoryMap)),
        };
        _ = new SceneObject("Town", new RectTransform().Stretch())
        {
            panel, rounds, displays.Values.Select(display => display.Object), collect, panel.CitadelButton,
            panel.StoryButton, new TableLayout(isNarrow =>
            {
                var left = TableLayout.Width - TableLayout.Edge - ButtonWidth;
                var bottom = TableLayout.Height - Gap - ButtonHeight;
                collect.Object.At(left, bottom, ButtonWidth, ButtonHeight);
                panel.CitadelButton.Object.At(
                    left, isNarrow ? bottom - Gap - TavernCitadelButton.Height : TavernMenu.GetTop(isNarrow), ButtonWidth,
                    TavernCitadelButton.Height);
                if (isNarrow) panel.StoryButton.Object.At(TableLayout.Edge, bottom, ButtonWidth, ButtonHeight);
                else panel.StoryButton.Object.At(
                    left, TavernMenu.GetTop(isNarrow) + TavernCitadelButton.Height + Gap, ButtonWidth, ButtonHeight);
            }),
        };
        return panel;
    }
}
