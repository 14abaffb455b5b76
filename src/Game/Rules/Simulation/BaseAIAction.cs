namespace Ostrevan;

/// <summary>Something that a computer-controlled side of a battle may do next.</summary>
public abstract class BaseAIAction
{
    public enum ActionType
    {
        GemMatch = 0,
        Spell = 1,
        ActivateGem = 2,
        TargetSpell = 3,
        CancelSpell = 4,
        AltarSelect = 5,
        RevivePlayer = 6,
        UseConsumable = 7,
        EndTurn = 8,
    }

    public abstract ActionType Type { get; }
}
