namespace Ostrevan.Client;

// The hero's spells. How they are numbered, which slot of the loadout each has, and where it stands on the screen are three things.
public sealed partial class PuzzleBattleUI
{
    const int SpellPlaces = 5;
    const float TargetingFadeSeconds = 0.15f;

    Label TargetingMessage { get; } = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true, Anchor.MiddleCenter);

    /// <summary>By the index of the spell; places without a spell follow.</summary>
    public PuzzleSpellUI[] SpellUIs { get; private set; } = [];

    /// <summary>By the mana that fills them.</summary>
    public PuzzleSpellUI[][] ManaSourceSpellUIs { get; set; } = PuzzleSpellUI.GroupByManaSource([]);

    public sealed record UISpellSlotInitData(int SpellSlotIndex, SpellDataProgress? Spell, RectTransform UIParent);

    /// <param name="showEmptySpellSlots">Whether places without a spell are shown, too.</param>
    public void BeginCreateAllSpellUI(
        CharacterDataProgress character, ProgressMaxValue[] manaPools, bool showEmptySpellSlots, Action callback)
    {
        var spellCount = character.Spells?.Length ?? 0;
        var slots = CreateSpellSlotInitData(character)[..(showEmptySpellSlots ? SpellPlaces : spellCount)];
        var created = new PuzzleSpellUI[slots.Length];
        var missing = slots.Length;
        SetSpellAreaLayoutGroupsEnabled(false);
        for (var i = 0; i < slots.Length; i++)
        {
            var index = i;
            ClientAssetManager.Inst.BeginLoadPrefab(TemplateOf(slots[i].Spell), template =>
            {
                created[index] = CreateSpell(template!, index, slots[index], manaPools, character.Level);
                if (--missing == 0) Finish();
            }, this);
        }
        if (slots.Length == 0) Finish();

        void Finish()
        {
            SpellUIs = created;
            OnAllSpellUICreated(spellCount);
            callback();
        }
    }

    static string TemplateOf(SpellDataProgress? spell) => spell?.SpellData is { ManaSource: >= 0 } data
        ? AssetAddressUtility.PlayerSpellPrefab((int)data.ManaSource, charged: data.ManaCost?.Length > 1)
        : AssetAddressUtility.PlayerSpellPrefabLocked();

    PuzzleSpellUI CreateSpell(Template template, int index, UISpellSlotInitData data, ProgressMaxValue[] manaPools, int heroLevel)
    {
        var slot = template.Instantiate(data.UIParent).GetComponent<PuzzleSpellUI>()!;
        slot.Rectangle!.Stretch();
        if (data.Spell is not { } spell)
        {
            if (index < manaPools.Length) Debug.LogError($"Could not find index {index} spell");
            InitEmpty(slot, index, data.SpellSlotIndex, heroLevel);
            return slot;
        }
        slot.SetName(LocalizationManager.GetText(LocalizationCodesUtility.SpellName(spell.SpellId)));
        (slot.Button.Clicked, slot.IsHeard) = (() => Cast(index), CanCast);
        var icon = AssetAddressUtility.SpellIcon(spell.SpellId);
        if (index < manaPools.Length)
        {
            slot.BeginInit(index, icon, manaPools[index].Current, manaPools[index].CurrentMax, manaPools[index].MaxValues);
            slot.BeginSetManaPoolValue(manaPools[index]);
        }
        else slot.BeginInit(index, icon, 0, 1, spell.SpellData!.ManaCost);
        return slot;
    }

    static void InitEmpty(PuzzleSpellUI slot, int index, int loadoutSlot, int heroLevel)
    {
        var unlockLevel = GameVariables.Inst.SpellSlotUnlockLevel.ElementAtOrDefault(loadoutSlot);
        var isOpen = heroLevel >= unlockLevel;
        slot.BeginInit(index, "", 0, 1, null, isOpen ? -1 : unlockLevel,
            isOpen ? AssetAddressUtility.SpellLoadoutIcon(loadoutSlot)
                : AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, "locked_filled"));
    }

    /// <summary>The last spell stands at the right end, and the places without one round the others.</summary>
    public UISpellSlotInitData[] CreateSpellSlotInitData(CharacterDataProgress character)
    {
        var spells = character.Spells ?? [];
        var count = spells.Length;
        var empty = SpellPlaces - spells.Length;
        int[] loadout = [.. spells.Select((_, i) => character.SpellSlots.SafeGet(i, i))];
        loadout = [.. loadout, .. Enumerable.Range(0, SpellPlaces).Except(loadout).Take(empty)];
        var left = Enumerable.Range(count, empty / 2);
        int[] leftToRight = count == 0 ? [.. Enumerable.Range(0, SpellPlaces)]
            : [.. left, .. Enumerable.Range(0, count - 1), .. Enumerable.Range(count + empty / 2, empty - empty / 2), count - 1];
        return [.. loadout.Select((slot, i) =>
            new UISpellSlotInitData(slot, spells.SafeGet(i, null), UISpellParents[Array.IndexOf(leftToRight, i)]))];
    }

    void OnAllSpellUICreated(int spellCount)
    {
        ManaSourceSpellUIs = PuzzleSpellUI.GroupByManaSource(SpellUIs.Take(spellCount));
        SetSpellAreaLayoutGroupsEnabled(true);
    }

    public void SetSpellAreaLayoutGroupsEnabled(bool enabled) => SpellsArea.Object.SetActive(enabled);

    public void SetSpellsEnabled(bool enabled)
    {
        foreach (var spell in SpellUIs) spell.Button.Interactable = enabled;
    }

    // While a spell is aimed, its cards give way to what is to be chosen.

    public void ShowTargetingUI(string message)
    {
        UpdateTargetingMessage(message);
        SetTargetingUIActive(true);
    }

    public void UpdateTargetingMessage(string message) => TargetingMessage.SetLocalizedText(message);
    public void HideTargetingUI() => SetTargetingUIActive(false);

    void SetTargetingUIActive(bool active)
    {
        TargetingUIGroup.BeginSetActivatedStateAndFade(active, TargetingFadeSeconds, onlyRaycasts: false);
        SpellsArea.BeginSetActivatedStateAndFade(!active, TargetingFadeSeconds, onlyRaycasts: false);
    }
}
