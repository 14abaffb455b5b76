using ControllerButton = Ostrevan.Client.ControllerIconMapper.ControllerButton;

namespace Ostrevan.Client;

/// <summary>What a button of the gamepad does while the pointer is on a control, with a sign that tells so.</summary>
public sealed class ButtonControllerContextInput : VyrnBehaviour, IPointerEnter, IPointerExit
{
    public required ControllerButton ControllerButton { get; init; }
    public required Action ContextualAction { get; init; }
    public CanvasGroup? IconCanvasGroup { get; init; }
    public ControllerIcon? Icon { get; init; }

    /// <summary>Gives a control another action, and its lower right corner the sign.</summary>
    public static ButtonControllerContextInput OnCorner<T>(T control, ControllerButton button, Action action)
        where T : Selectable, ISelectableInterfaces
    {
        var input = new ButtonControllerContextInput
        {
            ControllerButton = button, ContextualAction = action, IconCanvasGroup = new CanvasGroup(),
            Icon = ControllerIcon.Mark(control.Object, button),
        };
        input.Icon.Object.Add(input.IconCanvasGroup);
        control.Object.Add(input);
        control.Cursor.ContextInputs.Add(input);
        return input;
    }

    public void OnPointerEnter(PointerData pointer) => IconCanvasGroup?.SetActive(true);
    public void OnPointerExit(PointerData pointer) => IconCanvasGroup?.SetActive(false);

    protected override void OnCreated()
    {
        Icon?.SetIcon(ControllerButton);
        IconCanvasGroup?.SetActive(false);
    }
}
