namespace Ostrevan;

/// <summary>One instance of a status effect on a character.</summary>
[BlobPack]
public class StatusEffectTracker
{
    [BlobPack] public string Id = "";

    /// <summary>Turns left; −1 lasts until the effect is removed.</summary>
    [BlobPack] public int Duration;
    [BlobPack] public int SourceCharacterId;
    [BlobPack] public int StackValue;
    [BlobPack] public int ElementIndex;
    [BlobPack] public bool CanCleanse;

    public StatusEffectTracker()
    {
    }

    public StatusEffectTracker(
        string id, int duration, int sourceCharacterId, int elementIndex, bool canCleanse, int stackValue)
    {
        Id = id;
        Duration = duration;
        SourceCharacterId = sourceCharacterId;
        ElementIndex = elementIndex;
        CanCleanse = canCleanse;
        StackValue = stackValue;
    }
}
