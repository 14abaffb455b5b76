namespace Ostrevan.Client;

/// <summary>The looks that a hero can wear. Those that are not owned yet are locked, but can be looked at.</summary>
public sealed partial class SkinSelectionList : ScrollerList<int>
{
    const int DefaultSkin = -1;
    const float FadeDuration = 0.25f;

    public required ToggleGroup SkinToggleGroup { get; init; }
    public bool HideListWithSingleOption { get; init; } = true;
    /// <summary>Shows and hides the whole list; without it, it always shows.</summary>
    public CanvasGroupController? ListCanvasGroupController { get; init; }

    public Member? NetMember { get; private set; }
    public string HeroFileBase { get; private set; } = "";
    public int SelectedSkinId { get; set; } = DefaultSkin;
    /// <summary>The one that the hero wears.</summary>
    public int ActiveSkinId { get; private set; } = DefaultSkin;

    public Action<int>? OnSkinSelected { get; set; }

    public void SetData(CharacterData character, Member member, int selectedSkinId, Action? onListLoaded = null, bool instant = false) =>
        SetData(character, member, selectedSkinId, member.GetDate(), onListLoaded, instant);

    /// <param name="date">Skins that are released later are only shown to those who have them already.</param>
    public void SetData(CharacterData character, Member member, int selectedSkinId, long date, Action? onListLoaded, bool instant)
    {
        HeroFileBase = character.FileBase!;
        NetMember = member;
        SelectedSkinId = selectedSkinId;
        ActiveSkinId = selectedSkinId;
        var released = (character.CharacterSkinData ?? []).Where(skin => skin.IsReleased(date) || IsUnlocked(skin.Id))
            .Select(skin => skin.Id);
        int[] skins = [.. released.Prepend(DefaultSkin).OrderBy(skin => !IsUnlocked(skin)).ThenBy(skin => skin)];
        var isShown = !HideListWithSingleOption || skins.Length > 1;
        if (isShown || ListCanvasGroupController == null) base.SetData(skins, onListLoaded);
        if (ListCanvasGroupController is { } group) Show(group, isShown, instant);
    }

    public override void SetData(IReadOnlyList<int>? data, Action? onListLoaded = null) =>
        throw new InvalidOperationException("Don't initialise using this function");

    public override ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(Entry);
        var skin = Data![dataIndex];
        // The list counts its cells by their index, so the skin is kept elsewhere.
        cell.Toggle.Index = skin;
        cell.SetIsOnWithoutNotify(skin == SelectedSkinId);
        // The hero's own figure wears it, not the first one of the profession.
        var picture = AssetAddressUtility.HeroSelectPortrait(skin < 0 ? HeroFileBase : $"{HeroFileBase}_{skin:00}");
        cell.SetData(picture, "", setSubLabelActive: skin == ActiveSkinId);
        cell.SetVisualTheme(IsUnlocked(skin) ? "" : "Locked", instant: true);
        return cell;
    }

    protected override Template GetTemplate(int dataIndex) => Entry;

    protected override void BeginLoadTemplates() => OnEntryReferencesLoaded();

    protected override void OnCellViewInstantiated(ListCell cell)
    {
        var entry = (SimpleListItemToggle)cell;
        entry.SetOnToggleCallback(OnSkinToggled);
        entry.SetToggleGroup(SkinToggleGroup);
    }

    void OnSkinToggled(bool isOn, VyrnToggle toggle)
    {
        if (!isOn) return;
        SelectedSkinId = toggle.Index;
        OnSkinSelected?.Invoke(toggle.Index);
    }

    /// <summary>Everybody has the default one.</summary>
    bool IsUnlocked(int skin) => NetMember!.IsSkinUnlocked(HeroFileBase, skin);

    static void Show(CanvasGroupController group, bool isShown, bool instant)
    {
        if (instant)
        {
            group.SetAlpha(isShown ? 1 : 0);
            if (isShown) group.Activate();
            else group.Deactivate();
        }
        else if (group.Alpha != (isShown ? 1 : 0)) group.BeginSetActivatedStateAndFade(isShown, FadeDuration, onlyRaycasts: false);
    }
}
