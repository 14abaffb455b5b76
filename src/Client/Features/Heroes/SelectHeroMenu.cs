using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>All heroes of the account: to look at, to play, to name anew and to send away.</summary>
public sealed partial class SelectHeroMenu : HeroMenu
{
    const float LockFade = 0.25f;

    public required HeroList HeroListView { get; init; }
    public required Label SelectedHeroName { get; init; }
    public required Label SelectedHeroLevel { get; init; }
    public required Label SelectedHeroProfessionDetail { get; init; }
    /// <summary>By slot of the loadout, the last one for the gem of the class.</summary>
    public required HeroSpellSlot[] ClassSpellButtons { get; init; }
    public required Button AddHeroSlotButton { get; init; }
    public required Button DeleteHero { get; init; }
    public required Button SetMainHeroButton { get; init; }
    /// <summary>Shown for the hero whom others see.</summary>
    public required SceneObject MainHeroGroup { get; init; }
    public required SkinSelectionList SkinSelection { get; init; }
    public required CanvasGroupController SkinLockedCanvasController { get; init; }
    public required Label SkinLockedHelpLabel { get; init; }

    /// <summary>Who is shown, and what they wear. While that stays as it is, the look that the player has chosen stays, too.</summary>
    (long Hero, int Skin) dressed;

    /// <summary>The hero that is shown; 0 for none.</summary>
    public long SelectedHeroId { get; private set; }
    public int SelectedHeroSkinId { get; private set; } = -1;

    public override int DetailsCharacterId => SelectedHero?.CharacterId ?? 0;
    protected override int ShownSkinId => SelectedHeroSkinId;
    protected override long ShownId => SelectedHeroId;
    protected override ItemDataProgress? ShownWeapon =>
        SelectedHero?.GetWeapon()?.GetProgress(SelectedHero.Level, disableItemAbilities: false);

    HeroResource? SelectedHero => NetMember?.GetHero(SelectedHeroId);
    HeroRoomController Room => Owner!.GetCurrentRoomController<HeroRoomController>()!;

    public override void LoadData(MenuData? menuData)
    {
        SelectedHeroId = NetMember?.GetActiveHero()?.ResourceId ?? 0;
        HeroListView.OnHeroChosen = OnHeroChosen;
        HeroListView.OnNewHeroChosen = () => Send(MenuMessages.OpenHeroCreation);
        SkinSelection.OnSkinSelected = ToggleSetHeroSkin;
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        RefreshHeroes();
        base.OnEnter();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return true;
        switch (message)
        {
            case ControllerEvent_Back: CloseToNextHeroSwapSafeMenu(); return true;
            case ControllerEvent_Start: ButtonSelectHero(); return true;
            case ControllerEvent_BumperLeft: HeroListView.IncrementHeroSelected(-1); return true;
            case ControllerEvent_BumperRight: HeroListView.IncrementHeroSelected(1); return true;
            default: return base.OnControllerEvent(message, data);
        }
    }

    public void ButtonSelectHero()
    {
        if (SelectedHeroId == 0 || !MainButton.IsInteractable) return;
        if (Room.IsPlaying(SelectedHeroId, SelectedHeroSkinId)) CloseToNextHeroSwapSafeMenu();
        else Ask((ClientRoom_Hero room) => room.Do_ActivateWithSkin(SelectedHeroId, SelectedHeroSkinId),
            _ => CloseToNextHeroSwapSafeMenu());
    }

    /// <summary>Goes out as this hero, dressed as before.</summary>
    public void Play(long heroId) => Ask((ClientRoom_Hero room) => room.Do_Activate(heroId), _ => CloseToNextHeroSwapSafeMenu());

    public void ButtonSetMainHero() => Ask((ClientRoom_Hero room) => room.Do_SetMain(SelectedHeroId));
    public void ButtonAddHeroSlot() => Send(MenuMessages.OfferHeroSlot);
    public void DeleteActiveHero() => Send(MenuMessages.SendHeroAway, SelectedHeroId);

    public void RenameActiveHero() =>
        BeginPushChildMenu(LayerType.Popup, ChangeHeroNameMenu.Address, new ChangeHeroNameMenu.InitData(SelectedHeroId));

    /// <summary>Tries a look on. Whoever has not got it yet cannot go out in it.</summary>
    public void ToggleSetHeroSkin(int skinId)
    {
        RefreshSkinLockedDisplay(skinId);
        RefreshCharacterPreview();
    }

    void OnHeroChosen(HeroResource hero)
    {
        if (hero.ResourceId == SelectedHeroId) return;
        SelectedHeroId = hero.ResourceId;
        RefreshHeroes();
    }

    void RefreshHeroes()
    {
        if (NetMember is not { } member) return;
        if (SelectedHero == null) SelectedHeroId = member.GetActiveHero()?.ResourceId ?? 0;
        HeroListView.SetData(member, Room.GetHeroSlotCount(), SelectedHeroId);
        var canHaveMore = GameVariables.Inst.FreeHeroSlots + member.ExtraHeroSlots
            < CharacterDataManager.GetMaxAmountOfHeroSlots(member.GetDate());
        AddHeroSlotButton.Object.SetActive(canHaveMore);
        var cost = Room.GetNewHeroSlotCosts();
        ShowPrices(() =>
        {
            var price = RewardUtility.GetDisplayResourceCosts(cost, iconFirst: true, showPlayerResourceAmount: false, member: member);
            AddHeroSlotButton.Object.GetComponentInChildren<Label>(includeInactive: true)!.Text =
                $"{"[ADD_HERO_SLOT]".Localize()}  {price}";
        });
        DeleteHero.Object.SetActive(member.Heroes.Count > 1);
        if (SelectedHero is { } hero) ShowDetails(member, hero);
    }

    void ShowDetails(Member member, HeroResource hero)
    {
        var character = DataManager<CharacterData>.Get(hero.CharacterId)!;
        SelectedHeroName.Text = hero.Name;
        SelectedHeroLevel.Text = SelectHeroButton.Describe(hero, character);
        SelectedHeroProfessionDetail.SetLocalizedText(character.Profession.Localize(isDescription: true));
        var isMain = hero.ResourceId == (member.GetMainHero()?.ResourceId ?? 0);
        SetMainHeroButton.Object.SetActive(!isMain);
        MainHeroGroup.SetActive(isMain);
        for (var slot = 0; slot < ClassSpellButtons.Length; slot++) ClassSpellButtons[slot].SetData(GetSpellPicture(member, hero, slot));
        var skin = dressed == (hero.ResourceId, hero.SkinId) ? SelectedHeroSkinId : hero.SkinId;
        dressed = (hero.ResourceId, hero.SkinId);
        SkinSelection.SetData(character, member, hero.SkinId);
        SkinSelection.SelectedSkinId = skin;
        ToggleSetHeroSkin(skin);
    }

    protected override void OnCharacterLoaded(SceneObject model) =>
        model.GetOrAddComponent<HeldWeapon>().Show(SelectedHero?.GetWeapon(), DetailsCharacterId);

    void RefreshSkinLockedDisplay(int skinId)
    {
        SelectedHeroSkinId = skinId;
        var fileBase = DataManager<CharacterData>.Get(DetailsCharacterId)!.FileBase!;
        var isUnlocked = NetMember!.IsSkinUnlocked(fileBase, skinId);
        MainButton.Interactable = isUnlocked;
        var isPlaying = Room.IsPlaying(SelectedHeroId, skinId);
        MainButton.SetCallToAction(!isPlaying);
        MainButton.Object.GetComponentInChildren<Label>(includeInactive: true)!.SetLocalizedText(isPlaying ? "[CONTINUE]" : "[PLAY_HERO]");
        if (!isUnlocked)
            SkinLockedHelpLabel.Text =
                LocalizationCodesUtility.SkinName(fileBase, skinId).Localize() + "\n"
                + LocalizationUtility.SkinLockedDescription(fileBase, skinId).Localize();
        SkinLockedCanvasController.BeginSetActivatedStateAndFade(!isUnlocked, LockFade, onlyRaycasts: false);
    }

    /// <summary>Of any room and any sender: menus above this one ask for most of it.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (Owner?.GetCurrentRoomController() is not HeroRoomController) return;
        if (sync.Is(Requests.SendHeroAway, Requests.CreateHero)) SelectedHeroId = NetMember?.GetActiveHero()?.ResourceId ?? 0;
        else if (sync.Is(Requests.BuyHeroSlot)) SystemBarMenu.RefreshDisplayedResources();
        if (sync.Is(Requests.SendHeroAway, Requests.BuyHeroSlot, Requests.RenameHero, Requests.ShowHeroToOthers,
            Requests.ChangeHeroSkin)) RefreshHeroes();
    }

    // The spells that the hero fights with.

    static string GetSpellPicture(Member member, HeroResource hero, int slot) =>
        slot == LoadoutResource.UltimateSpellEquipSlot ? GetClassGemType(member, hero) is >= 0 and var gem
            ? AssetAddressUtility.GemTypeIcon(gem) : ""
        : GetSpell(member, hero, slot) is { } spell ? AssetAddressUtility.SpellIcon(spell.SpellId)
        : hero.IsSpellEquipSlotUnlocked(slot) ? AssetAddressUtility.SpellLoadoutIcon(slot) : "SA_MenuIcons[lock]";

    static SpellResource? GetSpell(Member member, HeroResource hero, int slot) =>
        member.GetSpell(hero.ActiveLoadout?.GetSpellAtEquipSlotIndex(slot) ?? 0);

    /// <summary>−1 for a hero without an ultimate spell.</summary>
    static int GetClassGemType(Member member, HeroResource hero) =>
        GetSpell(member, hero, LoadoutResource.UltimateSpellEquipSlot)?.GetBaseData<SpellData>()?.GetUltimateGemType() ?? -1;

    public void ButtonShowSpellTooltip(int slot)
    {
        if (SelectedHero is not { } hero || Get(LayerType.Popup) is not { } popups) return;
        var place = TooltipMenu.PositionOf(ClassSpellButtons[slot].Transform, popups);
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip, Explain(NetMember!, hero, slot, place));
    }

    static TooltipMenu.InitData Explain(Member member, HeroResource hero, int slot, System.Numerics.Vector3 place)
    {
        if (slot == LoadoutResource.UltimateSpellEquipSlot) return StartingSpell.ExplainGem(place, GetClassGemType(member, hero));
        if (GetSpell(member, hero, slot)?.GetProgress(hero.Level) is { } spell)
            return new TooltipMenu.InitData(place, spell, hero.GetStatsWith(spell), Anchor.MiddleRight);
        return hero.IsSpellEquipSlotUnlocked(slot)
            ? Describe(place, "[SPELL_SLOT_N]".Localize(slot + 1), "[EMPTY]", AssetAddressUtility.SpellLoadoutIcon(slot))
            : Describe(place, "[LOCKED]",
                "[UNLOCKS_AT_LEVEL_N]".Localize(GameVariables.Inst.SpellSlotUnlockLevel[slot]), "SA_MenuIcons[lock]");
    }

    static TooltipMenu.InitData Describe(System.Numerics.Vector3 place, string name, string about, string icon) => new(
        place, name, about, icon, AssetAddressUtility.ResourceElementBackground(RewardUtility.GetRarityColorIndexToElementColorIndex(0)), 0,
        Anchor.MiddleRight, showFrame: true);
}
