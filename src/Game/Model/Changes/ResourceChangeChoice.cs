namespace Ostrevan;

/// <summary>What a player chose for a change that offers a choice.</summary>
[BlobPack]
public class ResourceChangeChoice
{
    /// <summary>Ties the choice to the change that offered it.</summary>
    [BlobPack] public int ChoiceKey;
}
