using System.Numerics;
using static Ostrevan.Client.DungeonRewardsSpellList;

namespace Ostrevan.Client;

/// <summary>All that the chest of a dungeon may hold.</summary>
public sealed class DungeonRewardsMenu : DungeonPopupMenu
{
    const float Width = 980;
    const int RelicQualities = 4;

    public required Label TextGearSetName { get; init; }
    public required ChestDropRateDisplay[] ChestDropRates { get; init; }
    public required DungeonRewardsSpellList GearRewards { get; init; }
    public required DungeonRewardsSpellList SpellRewardsList { get; init; }
    public required DungeonRewardsSpellList MinionRewardsList { get; init; }
    public required DungeonRewardsSpellList MaterialRewards { get; init; }

    [Template(AssetAddressConstants.Menu_Dungeon_Rewards)]
    static SceneObject Build()
    {
        var name = Kit.Note("");
        var rates = SkirmishRewardsMenu.CreateRates();
        var menu = new DungeonRewardsMenu
        {
            TextGearSetName = name, ChestDropRates = rates, GearRewards = new(), SpellRewardsList = new(),
            MinionRewardsList = new(), MaterialRewards = new(),
        };
        return Kit.Popup("[REWARDS]", menu, Width, Kit.Note("[CHEST_CHANCES]"), Kit.Row(16, [.. rates]), Kit.Scroll(
            name, menu.GearRewards.Build(), Kit.Note("[SPELLS]"), menu.SpellRewardsList.Build(), Kit.Note("[MINIONS]"),
            menu.MinionRewardsList.Build(), Kit.Note("[MATERIALS]"), menu.MaterialRewards.Build()).Object.Sized(height: 520));
    }

    [Sample]
    static MenuData Sample() => new DungeonPopupMenu.InitData(DataManager<ChapterQuestData>.Get(700001)!.GetDungeonId() ?? 0, 700001);

    public override void OnPush()
    {
        AskAndShow((ClientRoom_Quests room) => room.Do_RequestPossibleDungeonRewards(ChapterId), Show);
        TextGearSetName.SetLocalizedText($"[QUEST_{ChapterId}_DUNGEON_GEAR_SET_NAME]");
        SkirmishRewardsMenu.ShowRates(ChestDropRates, BattleData.Type.Dungeon);
        base.OnPush();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuEvent_OnPushComplete && NetMember?.HasCompletedTutorial(Tutorials.Id.DungeonLoot) == false)
            Engine.Tasks.Start(TutorialMenu.HighlightTutorial(
                Tutorials.StepId.DungeonsLoot, new Vector3(0, -Engine.Screen.Height / 3f, 0), this, null,
                TutorialMenu.HorizontalAlignments.Center, TutorialMenu.VerticalAlignments.Center,
                fadeEnabled: false, enableInputBlocker: true, tutorialCompleteId: Tutorials.Id.DungeonLoot), under: Object);
        return base.OnControllerEvent(message, data);
    }

    void Show(PossibleDungeonRewards rewards)
    {
        var rarity = (int)GameVariables.Inst.FindBestChestRarity(NetMember!.GetActiveHero()!.Level);
        GearRewards.SetData(rewards.GearIds.Select(id => new Reward("Item", id, rarity)));
        SpellRewardsList.SetData(rewards.SpellIds.Select(id => new Reward("Spell", id, rarity)));
        MinionRewardsList.SetData(rewards.MinionIds.Select(id => new Reward("Minion", id, rarity)));
        MaterialRewards.SetData(
        [
            .. rewards.ShardTypes.Select(shard => new Reward(shard)),
            .. Enumerable.Range(0, RelicQualities)
                .Select(quality => new Reward(ResourceCache.HashType[ResourceCache.GetRelicResourceHash(quality, rewards.RelicType)])),
            .. rewards.CrystalType == "" ? Array.Empty<Reward>() : [new Reward(rewards.CrystalType)],
        ]);
    }
}
