namespace Ostrevan.Client;

public abstract partial class ChoiceDialog<TDialog, TResult>
{
    protected SceneObject Build(ToggleGroup choices, Label title, Label message, params Toggle[] toggles)
    {
        BlockControllerBackButton = true;
        var confirm = Kit.CallToAction("[OKAY]", OnButtonConfirm);
        InitialSelection = confirm.Rectangle;
        var dialog = Kit.Popup(title, this, [message, .. toggles.Select(toggle => toggle.Object), Kit.Row(confirm)]);
        dialog.Add(choices);
        return dialog;
    }
}
