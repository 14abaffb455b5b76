namespace Ostrevan.Client;

/// <summary>Lets a child act for the control above it. A drag that scrolls the child is no click.</summary>
public sealed class ChildSelectable : VyrnBehaviour, IPointerEnter, IPointerDown, IPointerUp, IPointerClick, ISubmit, IDrag
{
    bool pointerDown;

    public required Selectable ParentSelectable { get; set; }
    public ScrollView? ChildScrollRect { get; set; }

    public void OnPointerEnter(PointerData pointer) => ParentSelectable.OnPointerEnter(pointer);

    public void OnPointerDown(PointerData pointer)
    {
        pointerDown = true;
        ParentSelectable.OnPointerDown(pointer);
    }

    public void OnPointerUp(PointerData pointer)
    {
        if (pointerDown) LetGo(pointer);
    }

    public void OnPointerClick(PointerData pointer)
    {
        if (pointerDown) (ParentSelectable as IPointerClick)?.OnPointerClick(pointer);
    }

    public void OnSubmit()
    {
        if (pointerDown) (ParentSelectable as ISubmit)?.OnSubmit();
    }

    public void OnDrag(PointerData pointer)
    {
        if (!pointerDown || ChildScrollRect is not { Enabled: true } || !ChildScrollRect.Exists()) return;
        LetGo(pointer);
        pointerDown = false;
    }

    void LetGo(PointerData pointer)
    {
        ParentSelectable.OnPointerUp(pointer);
        ParentSelectable.OnPointerEnter(pointer);
    }
}
