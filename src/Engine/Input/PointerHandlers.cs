using System.Numerics;

namespace Tabletop;

/// <summary>What components implement to hear of pointers. Down, click, drag and scroll go to the nearest object upwards
/// that handles them, there to every component that does; enter and exit go to all hovered objects.</summary>
public interface IPointerEnter { void OnPointerEnter(PointerData pointer); }
public interface IPointerExit { void OnPointerExit(PointerData pointer); }
public interface IPointerDown { void OnPointerDown(PointerData pointer); }
public interface IPointerUp { void OnPointerUp(PointerData pointer); }
public interface IPointerClick { void OnPointerClick(PointerData pointer); }
public interface IBeginDrag { void OnBeginDrag(PointerData pointer); }
public interface IDrag { void OnDrag(PointerData pointer); }
public interface IEndDrag { void OnEndDrag(PointerData pointer); }
public interface IScroll { void OnScroll(PointerData pointer); }

/// <summary>What the selected object hears.</summary>
public interface ISelected { void OnSelected(); }
public interface IDeselected { void OnDeselected(); }
public interface ISubmit { void OnSubmit(); }

/// <summary>True when the control had something to give up, as a text that is being written.</summary>
public interface ICancel { bool OnCancel(); }

/// <summary>True when the control uses the direction itself, as a slider does.</summary>
public interface IMove { bool OnMove(MoveDirection direction); }

public interface IKeyboard
{
    void OnKey(Key key);
    void OnText(string text);
    /// <summary>An input method makes a word, which comes as a text when it is finished.</summary>
    /// <param name="start">The first letter of the part that the next key changes.</param>
    /// <param name="length">How many letters it has; none while letters are only added there.</param>
    void OnComposition(string unfinished, int start, int length);
}

public enum MoveDirection { Left, Up, Right, Down }

public static class MoveDirections
{
    /// <summary>One unit in canvas space, y up.</summary>
    public static Vector2 ToStep(this MoveDirection direction) => direction switch
    {
        MoveDirection.Left => -Vector2.UnitX,
        MoveDirection.Right => Vector2.UnitX,
        MoveDirection.Up => Vector2.UnitY,
        _ => -Vector2.UnitY,
    };
}
