namespace Ostrevan.Client;

/// <summary>Chooses which of the hero's loadouts is worn, and gives it a name.</summary>
public sealed partial class LoadoutSelection : VyrnBehaviour
{
    /// <summary>Whoever tries again need not write it anew.</summary>
    string? refusedName;

    public required Dropdown LoadoutDropDown { get; init; }
    public required InputField LoadoutRenameInputField { get; init; }
    public required VyrnToggle LoadoutRenameToggle { get; init; }

    /// <summary>Sends the requests.</summary>
    public VyrnMenu? ParentMenu { get; private set; }
    public Member? NetMember => ParentMenu?.NetMember;

    public void SetParentMenu(VyrnMenu? menu) => ParentMenu = menu;

    public void Refresh()
    {
        if (NetMember?.GetActiveHero() is not { } hero) return;
        LoadoutDropDown.SetLoadoutDropdownOptions(hero);
        SetLoadoutRenameActive(false);
    }

    public void SetLoadoutRenameActive(bool active)
    {
        LoadoutRenameInputField.Object.SetActive(active);
        LoadoutDropDown.Object.SetActive(!active);
        if (active)
        {
            LoadoutRenameInputField.CharacterLimit = GameVariables.Inst.HeroNameCharacterMax;
            LoadoutRenameInputField.SetTextWithoutNotify(refusedName ?? LoadoutDropDown.Options[LoadoutDropDown.Value]);
            refusedName = null;
            LoadoutRenameInputField.Focus();
            LoadoutRenameInputField.MarkAll();
        }
        LoadoutRenameToggle.SetIsOnWithoutNotify(active);
    }

    public void DropDownSetActiveLoadoutSlotIndex(int slot)
    {
        refusedName = null;
        AudioManager.PostEvent("changeLoadout");
        ParentMenu?.DropdownSetLoadoutIndex(slot, onRefused: Refresh);
    }

    public void ToggleRenameActiveLoadout(bool isOn)
    {
        SetLoadoutRenameActive(isOn);
        if (!isOn) SubmitLoadoutRename(LoadoutRenameInputField.Text);
    }

    /// <summary>The new name shows when the request is done.</summary>
    public void SubmitLoadoutRename(string name, bool wasCancelled = false)
    {
        name = name.Trim();
        // A number that is left as it is would become a name, in the language of today.
        if (wasCancelled || name == "" || name == LoadoutDropDown.Options[LoadoutDropDown.Value]) SetLoadoutRenameActive(false);
        else ParentMenu?.Ask((ClientRoom room) => room.Do_SetActiveLoadoutName(name), onRefused: () => refusedName = name);
    }

    /// <summary>Whoever goes from the name to the quill is about to end it there.</summary>
    public void InputDeselectSetLoadoutRenameInactive()
    {
        if (Engine.Events.Selected != LoadoutRenameToggle.Object) SetLoadoutRenameActive(false);
    }

    protected override void OnCreated() => ParentMenu ??= Object.GetComponentInParent<VyrnMenu>();
}
