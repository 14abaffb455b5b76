using static Ostrevan.Client.PassRewardDisplay;

namespace Ostrevan.Client;

/// <summary>The levels of the quest pass and what each one gives, on the free track and on the premium track.</summary>
public sealed class QuestPassRewardPanel : VyrnBehaviour, IListSource
{
    const float ProgressHeight = 64, CollectWidth = 210;

    static readonly Template<PassRewardCellView> rows = PassRewardCellView.Template(tracks: 2);

    QuestPassMenu menu = null!;

    public required Button CollectButton { get; init; }
    public required ListView Scroller { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    public required TWButton UnlockButton { get; init; }

    /// <summary>Where collected rewards come from.</summary>
    public Rect RewardEffectSource => Scroller.Rectangle!.GetWorldArea();

    /// <summary>In gems, for the next level.</summary>
    public ChangeIntRemove UnlockLevelResourceCost { get; private set; } = null!;

    BattlePassResource Pass => menu.ActiveQuestPass;

    internal static QuestPassRewardPanel Create()
    {
        QuestPassRewardPanel panel = null!;
        panel = new QuestPassRewardPanel
        {
            CollectButton = Kit.CallToAction("[QUEST_PASS_COLLECT_ALL]", () => panel.menu.OnCollectAllPressed()), Scroller = Kit.List(),
            ProgressBar = ProgressBar.Create("bar_brass", height: 40, isTold: true),
            UnlockButton = TWButton.On(Kit.Button("", () => panel.menu.UnlockLevel(panel.UnlockLevelResourceCost))),
        };
        var progress = Kit.Row(14, Kit.Icon("SA_Resources[horns]", 48).Object, panel.ProgressBar.Object.Growing(),
            panel.UnlockButton.Object, panel.CollectButton.Object.Sized(CollectWidth)).Tall(ProgressHeight);
        _ = new SceneObject("Rewards", new RectTransform())
        {
            panel, new VerticalGroup { Spacing = 14 }, progress, panel.Scroller.Object.Growing(),
        }.Growing();
        return panel;
    }

    public void Initialise(QuestPassMenu owner)
    {
        menu = owner;
        Scroller.StartIndex = Math.Min(Pass.GetUncollectedRewardsLevel(), GetNumberOfCells(Scroller) - 1);
    }

    public void RefreshData()
    {
        CollectButton.Interactable = Pass.HasResourcesToCollect();
        ShowProgress(ProgressBar, Pass);
        UnlockButton.Object.SetActive(!Pass.IsFull);
        if (Scroller.Source == null) Scroller.Source = this;
        else Scroller.ReloadInPlace();
    }

    internal static void ShowProgress(ProgressBar bar, BattlePassResource? pass)
    {
        var (horns, needed, text) = TimedEvents.GetProgress(pass);
        bar.ProgressLocalization = text;
        bar.Initialise(horns, needed);
    }

    public void ShowNextLevelPrice()
    {
        UnlockLevelResourceCost = new ChangeIntRemove("Gem", -GameVariables.Inst.CalculateNextLevelUnlockGemCost(Pass));
        UnlockButton.SetText("[QUEST_PASS_NEXT_LEVEL_FOR]", RewardUtility.GetDisplayResourceCosts(
            UnlockLevelResourceCost, iconFirst: true, member: menu.NetMember, showPlayerResourceAmount: false));
    }

    public int GetNumberOfCells(ListView list) => GameVariables.Inst.MaxBattlePassLevel;
    public float GetCellViewSize(ListView list, int dataIndex) => rows.PrototypeComponent.Rectangle!.SizeDelta.Y;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(rows);
        row.Initialise((level, isPremium) => menu.Collect(level, (bool)isPremium!));
        row.SetData(dataIndex, dataIndex >= Pass.GetCurrentLevel(),
            [Describe(dataIndex, isPremium: false), Describe(dataIndex, isPremium: true)]);
        return row;
    }

    PassRewardCellView.RewardDisplayData Describe(int level, bool isPremium)
    {
        var state = FindState(level, isPremium);
        return new(
            menu.Room.GetConsolidatedRewards(level, isPremium), state, isPremium,
            Pass.GivesTwice && state != State.ReadyBonus ? "<style=Denominator>(x2)</style>" : "",
            Opener: $"[QUEST_PASS_TYPE_{(int)BattlePassType.Premium:00}]");
    }

    State FindState(int level, bool isPremium)
    {
        if (level >= Pass.GetCurrentLevel()) return State.Locked;
        if (isPremium && Pass.BattlePassType < BattlePassType.Premium) return State.Unlocked;
        var isCollected = Pass.AreRewardsCollected(level, isPremium, doubled: false);
        if (!isCollected) return State.Ready;
        return Pass.GivesTwice && !Pass.AreRewardsCollected(level, isPremium, doubled: true) ? State.ReadyBonus : State.Collected;
    }
}
