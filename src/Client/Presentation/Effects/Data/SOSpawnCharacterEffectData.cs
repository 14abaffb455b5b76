namespace Ostrevan.Client;

/// <summary>Puts a pooled effect onto a place of its owner's body, or of the opponent's.</summary>
public sealed class SOSpawnCharacterEffectData : SOSpawnEffectData
{
    const string FXSpawnAttachTag = "FXSpawnAttach";

    public CharacterLocatorTargetType TargetCharacter { get; set; }
    public CharacterLocatorType CharacterLocatorType { get; set; }

    /// <summary>For <see cref="CharacterLocatorType.CustomTag"/>: every part of the body with this tag.</summary>
    public string CustomLocatorTagName { get; set; } = "";

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if (owner is not ICharacterLocatorEffect body || Prefab.Asset == null) return;
        FormattableString place = $"of type '{CharacterLocatorType}' on '{owner.Object.Name}' for Target '{TargetCharacter}'";
        switch (CharacterLocatorType)
        {
            case CharacterLocatorType.None:
                base.ApplyEffect(owner, eventName, contextHash);
                break;
            case CharacterLocatorType.CustomTag:
                if (FindTagged(body) is { } tagged)
                    SpawnAndKeep(owner, tagged, contextHash,
                        $"Failed to find children locators of type '{CustomLocatorTagName}' on '{owner.Object.Name}'");
                break;
            case CharacterLocatorType.BothHands or CharacterLocatorType.WeaponPoints:
                SpawnAndKeep(
                    owner, body.GetLocatorParents(TargetCharacter, CharacterLocatorType), contextHash, $"Failed to find locators {place}");
                break;
            default:
                SpawnAndKeep(
                    owner, body.GetLocatorParent(TargetCharacter, CharacterLocatorType), contextHash, $"Failed to find locator {place}");
                break;
        }
    }

    /// <summary>Bodies without places of their own for effects have them start where their projectiles do.</summary>
    List<Transform>? FindTagged(ICharacterLocatorEffect body)
    {
        if (body.GetLocatorParent(TargetCharacter, CharacterLocatorType.Base) is not { } root) return null;
        var tagged = root.GetChildrenWithTag(CustomLocatorTagName);
        if (tagged.Count == 0 && CustomLocatorTagName == FXSpawnAttachTag
            && body.GetLocatorParent(TargetCharacter, CharacterLocatorType.ProjectileAttach) is { } fallback) tagged.Add(fallback);
        return tagged;
    }
}
