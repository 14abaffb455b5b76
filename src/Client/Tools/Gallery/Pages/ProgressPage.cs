namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Bars that move when one presses, with marks, levels and steps.</summary>
static class ProgressPage
{
    public static SceneObject Build()
    {
        var plain = ProgressBar.Create("bar_life", isTold: true);
        var pipped = PippedProgressBar.Create("bar_brass", 5);
        var vip = VIPXpProgressBar.Create();
        var quest = QuestProgressBar.Create();
        var full = VIPXpProgressBar.Create();
        var panel = Kit.Panel(
            Kit.Heading("Progress"), Kit.Divider(), plain, pipped, Kit.Row(40, vip, full), quest, Kit.Spacer(),
            Kit.CallToAction("Move", () =>
            {
                var target = plain.TargetValue > 50 ? 12 : 100;
                plain.BeginSet(target, 1);
                pipped.BeginSet(target / 100f, updatePipVisibility: true, 1);
                vip.PlayLevelUpEffect(target);
            }));
        panel.Add(new WhenStarted
        {
            Act = () =>
            {
                plain.Initialise(62, 120);
                pipped.Initialise(0.5f, 1);
                vip.Initialise(1_250, 4_000);
                vip.SetLevel(3);
                full.SetLevel(14);
                full.SetMaxLevel();
                quest.SetData(QuestData.BASE_QUEST_ID + 1, QuestData.GetProgressFlags(0, 2));
            },
        });
        return panel;
    }
}
