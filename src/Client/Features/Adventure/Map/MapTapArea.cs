namespace Ostrevan.Client;

/// <summary>Where a map is free. A tap there puts away what is open; a drag only moves the map.</summary>
public sealed class MapTapArea(InputHandlerMap input, Action onTapped) : VyrnBehaviour, IPointerClick
{
    public void OnPointerClick(PointerData pointer)
    {
        if (pointer.Button == 0 && !input.WasMoving) onTapped();
    }
}
