namespace Ostrevan.Client;

/// <summary>Knows whether its object is being dragged.</summary>
public sealed class DragEventUtility : VyrnBehaviour, IBeginDrag, IEndDrag
{
    public bool IsDragging { get; private set; }

    public void OnBeginDrag(PointerData pointer) => IsDragging = true;
    public void OnEndDrag(PointerData pointer) => IsDragging = false;
}
