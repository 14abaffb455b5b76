namespace Ostrevan.Client;

public sealed partial class LoadoutSelection
{
    const float Height = 68;

    public static LoadoutSelection Create()
    {
        var toggle = (VyrnToggle)Kit.NewToggle();
        var selection = new LoadoutSelection
        {
            LoadoutDropDown = Kit.Dropdown([]), LoadoutRenameInputField = Kit.InputField(), LoadoutRenameToggle = toggle,
        };
        var list = selection.LoadoutDropDown;
        var field = selection.LoadoutRenameInputField;
        list.ValueChanged = selection.DropDownSetActiveLoadoutSlotIndex;
        field.Submitted = selection.SubmitLoadoutRename;
        field.FocusLost = selection.InputDeselectSetLoadoutRenameInactive;
        toggle.ValueChanged = selection.ToggleRenameActiveLoadout;
        field.Object.SetActive(false);
        _ = new SceneObject("Loadout", new RectTransform())
        {
            selection, new HorizontalGroup { FillsAcross = false, Spacing = 8, ChildAlignment = Anchor.MiddleLeft },
            list.Object.Sized(height: Height, flexible: 1), field.Object.Sized(height: Height, flexible: 1),
            Kit.Pressable("Rename", toggle, "button",
                Kit.Stretched(new Image { Sprite = Kit.Sprite("SA_MenuIcons[quill]"), RaycastTarget = false }, 14).Object)
                .Sized(Height, Height, flexible: 0),
        };
        return selection;
    }
}
