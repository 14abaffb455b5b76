namespace Ostrevan.Client;

// One tile for each reward, hidden until it is revealed.
public partial class RewardListMenu
{
    const int LUA_VM_ID = 3;

    readonly StatusEffectBook statusEffects = new(LUA_VM_ID);

    RewardListEntry CreateEntry(ResourceChange reward)
    {
        // A new look is worth a large picture.
        var isSkin = reward is ChangeBitArrayFlagAdd flag && flag.ResourceType.StartsWith("SkinsOwned", StringComparison.Ordinal);
        var entry = (isSkin ? RewardListEntry.HugeEntryTemplate : RewardListEntry.EntryTemplate).Instantiate(RewardAnchorParent.Transform);
        entry.Object.Placed(new(0.5f));
        // It reaches higher than others, not into what is told below.
        if (isSkin) entry.Rectangle!.Pivot = new(0.5f, 0.5f / RewardListEntry.HugeSize);
        Fill(entry, reward);
        entry.BeginLoadRevealEffect(Math.Clamp(RewardUtility.GetRevealRarity(reward), 0, (int)RarityType.Mythic));
        if (reward is ChangeObjectAdd added && added.IsChest()) ShowMinionOf(added, entry);
        entry.Alpha = 0;
        return entry;
    }

    void Fill(RewardListEntry entry, ResourceChange reward)
    {
        switch (reward)
        {
            case not null when reward.GetBattleModifier() is { } modifier:
                entry.SetData(reward);
                statusEffects.BeginLoad(this, () => ShowModifier(entry, modifier));
                break;
            case ChangeIntAdd add when RewardUtility.GetCurrencyFileBase(add.Hash, data.ResourceCurrencyParent) is { } currency:
                entry.SetData(add, overrideSpriteName: AssetAddressUtility.ResourceIcon(currency));
                entry.TooltipHelpFileBase = currency;
                break;
            case ChangeIntSet { ResourceType: "TourneyScore" or "TourneyScoreRecorded" } score:
                entry.SetData(data.TourneyType, score);
                break;
            case ChangeIntSet { ResourceType: "BattlePassType" } pass:
                entry.SetData(AssetAddressUtility.BattlePassIcon(pass.Value), "", setSubLabelActive: false);
                break;
            default: entry.SetData(reward); break;
        }
    }

    /// <summary>In the frame of good or bad, and with who has it.</summary>
    void ShowModifier(RewardListEntry entry, BattleData.BattleMod modifier)
    {
        if (statusEffects.Find(modifier.StatusEffectBaseId) is not { } effect) return;
        var isDebuff = effect.InvokeIsDebuff();
        entry.Icon.SetIconAddress(effect.IconAddress(), AssetAddressUtility.StatusEffectIconFrame(isDebuff),
            AssetAddressUtility.StatusEffectIconFrameMask(isDebuff));
        entry.SetSecondaryIcon(AssetAddressUtility.EffectTargetIcon(modifier.Target));
    }

    /// <summary>Somebody may be at work on it already.</summary>
    void ShowMinionOf(ChangeObjectAdd chest, RewardListEntry entry)
    {
        if (NetMember is not { } member || !member.TryGetChestMission(chest.ResourceId, out var mission)
            || mission!.Minion is not { } minion) return;
        ChestRewardActioned = true;
        entry.SetSecondaryData(minion.GetProgress());
    }
}
