namespace Ostrevan;

/// <summary>A participant of a battle.</summary>
[BlobPack]
public class PuzzleCharacter
{
    [BlobPack] public CharacterDataProgress? CharacterProgress;

    /// <summary>One pool for each equipped spell, in the order of the spells.</summary>
    [BlobPack] public ProgressMaxValue[] SpellManaPools = [];

    public virtual bool DoesNeedSkullMatchesToAttack() => true;
}
