namespace Ostrevan.Client;

/// <summary>The spell in one slot of the hero's book.</summary>
public sealed class AnchorSpellDetailsMenu : AnchorCollectableDetailsMenu<SpellDataProgress>
{
    ResourceChange[] nextStepCost = [];

    public required PanelSpellData Panel { get; init; }
    public required Button SalvageButton { get; init; }
    /// <summary>One step more, with its price.</summary>
    public required TWButtonCost NextStepButton { get; init; }
    /// <summary>Tells which level a hero has to reach for that step.</summary>
    public required Label NextStepNote { get; init; }

    protected override PanelCollectableData CollectablePanel => Panel;

    [Template(AssetAddressConstants.Menu_SpellDetails)]
    static SceneObject Build()
    {
        AnchorSpellDetailsMenu menu = null!;
        menu = new AnchorSpellDetailsMenu
        {
            Panel = PanelSpellData.Create(PanelParts.Upgrade | PanelParts.SecondaryAction | PanelParts.Lock | PanelParts.Floating, () =>
                menu.OnCloseButton()), MenuReplaceType = ReplaceType.PopOver,
            SalvageButton = Kit.Button("[SALVAGE_HEADER]", () => menu.OnRequestSalvageCollectable()),
            NextStepButton = TWButtonCost.Create(() => menu.TakeNextStep()),
            NextStepNote = Kit.Text("", FontSizes.Note, Palette.Bad, alignment: Anchor.MiddleCenter),
        };
        menu.Panel.Footer!.Add(menu.SalvageButton.Object);
        menu.Panel.Footer!.Add(menu.NextStepButton.Object);
        menu.Panel.Object.Add(menu.NextStepNote.Object);
        return Kit.Menu(menu, MenuBlocker.Build(), PanelFrame.Build(menu.Panel));
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(Samples.LearnUltimateSpell(member), LoadoutResource.UltimateSpellEquipSlot);

    protected override SpellDataProgress GetOwned(long resourceId) =>
        NetMember!.GetSpell(resourceId)!.GetProgress(NetMember.GetActiveHero()!.Level);
    protected override long GetEquippedResourceId() =>
        NetMember?.GetActiveHero()?.ActiveLoadout?.GetSpellAtEquipSlotIndex(EquipSlotIndex) ?? 0;

    protected override void Show(SpellDataProgress collectable)
    {
        Panel.DuplicateManaSourceIndex = Enumerable.Range(0, EquipSlotIndex).Count(slot =>
            NetMember!.GetActiveLoadoutSpell(slot)?.GetBaseData<SpellData>()?.ManaSource == collectable.SpellData!.ManaSource);
        base.Show(collectable);
        // A hero always keeps the ultimate one.
        Panel.SetFooterTextActive(collectable.SpellData!.IsUltimateSpell);
        SalvageButton.Object.SetActive(!collectable.SpellData.IsUltimateSpell);
        ShowPrices(() =>
        {
            Panel.UpdateUpgradeButton(collectable);
            ShowNextStep(collectable);
        });
    }

    /// <summary>What cannot be taken off has room for it.</summary>
    void ShowNextStep(SpellDataProgress spell)
    {
        var path = Panel.UpgradePath;
        var hasStep = spell.SpellData!.IsUltimateSpell && spell.Upgradeable && path.Count > 0;
        NextStepButton.Object.SetActive(hasStep);
        NextStepNote.Object.SetActive(hasStep);
        if (!hasStep) return;
        var (level, rarity) = path[0];
        if (path.IsEvolution(0)) NextStepButton.SetText(((RarityType)rarity).Localize());
        else NextStepButton.SetText("[LEVEL_N]", level.Localize());
        nextStepCost = GameVariables.Inst.GetCollectableUpgradeCost(spell, level, rarity);
        NextStepButton.SetCostText(NetMember!, nextStepCost, out _);
        var highestHeroLevel = NetMember!.GetHighestHeroLevel(forceCalculate: false);
        OfferFor(nextStepCost, NextStepButton, isReady: GameVariables.Inst.CanUpgradeCollectable(highestHeroLevel, level));
        HeroLevelNote.Show(NextStepNote, spell, level, rarity, NetMember.GetActiveHero()!.Level, highestHeroLevel);
    }

    void TakeNextStep() => ShowResourceSpendConfirmationOrUpsellMenu(nextStepCost, Panel.OnNextStepEvent);
}
