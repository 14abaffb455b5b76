namespace Tabletop;

/// <summary>Does something when it is clicked or submitted.</summary>
public class Button : Selectable, IPointerClick, ISubmit
{
    /// <summary>What a click does. Code may add, remove and replace handlers, and call <see cref="Click"/> itself.</summary>
    public Action? Clicked { get; set; }
    public Action? Pressed { get; set; }
    public Action? Released { get; set; }

    public virtual void Click()
    {
        if (IsInteractable && IsActiveAndEnabled) Clicked?.Invoke();
    }

    public virtual void OnPointerClick(PointerData pointer)
    {
        if (pointer.Button == 0) Click();
    }

    public virtual void OnSubmit() => Click();

    public override void OnPointerDown(PointerData pointer)
    {
        base.OnPointerDown(pointer);
        Pressed?.Invoke();
    }

    public override void OnPointerUp(PointerData pointer)
    {
        base.OnPointerUp(pointer);
        Released?.Invoke();
    }
}
