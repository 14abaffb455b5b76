namespace Ostrevan.Client.Tools.Gallery;

/// <summary>The panel of a quest: before a talk, before a battle and at its end.</summary>
static class QuestsPage
{
    const int Quest = 700001, Steps = 3;

    public static SceneObject Build()
    {
        var panel = PanelQuestData.Create(() => { });
        var page = Kit.Column(16, Kit.Row(16, Step("A talk", 0), Step("A battle", 1), Step("The end", Steps)),
            new SceneObject("Room", new RectTransform()) { panel }.Growing());
        page.Add(new WhenStarted { Act = () => Show(1) });
        return page;

        Button Step(string name, int done) => Kit.Button(name, () => Show(done));

        void Show(int done)
        {
            if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.GetCurrentRoomController()?.NetMember is not { } member
                || member.GetActiveHero() is not { } hero) return;
            panel.Equipment.SetData(member);
            panel.SetStoryData(
                new DisplayableQuestData
                {
                    DataId = Quest, QuestProgressFlags = QuestData.GetProgressFlags(0, done),
                    NameText = LocalizationCodesUtility.QuestChapterPartName(Quest, 0), ChapterNumber = 1,
                },
                hero, [new ChangeIntAdd("Coin", 400), new ChangeIntAdd("Gem", 10)], [new ChangeIntAdd("Crown", 5)], isInParty: false);
        }
    }
}
