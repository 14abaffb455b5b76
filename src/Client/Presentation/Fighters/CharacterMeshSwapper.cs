namespace Ostrevan.Client;

/// <summary>Holds an enemy twice, as it is and as those see it who would rather not, and shows one of them.</summary>
public sealed class CharacterMeshSwapper : VyrnBehaviour
{
    public Template? CharacterPrefab { get; private set; }
    public Template? ReplacementPrefab { get; private set; }
    public bool UseReplacementModel { get; private set; }

    public SceneObject? CharacterModel { get; private set; }
    public SceneObject? ReplacementModel { get; private set; }
    public SceneObject? ActiveModel => UseReplacementModel ? ReplacementModel : CharacterModel;

    public void Initialize(Template? characterPrefab, Template? replacementPrefab)
    {
        CharacterPrefab = characterPrefab;
        ReplacementPrefab = replacementPrefab;
        (CharacterModel, ReplacementModel) = (characterPrefab?.Instantiate(Transform), replacementPrefab?.Instantiate(Transform));
    }

    public void SetActiveModel(bool useReplacement)
    {
        UseReplacementModel = useReplacement;
        CharacterModel?.SetActive(!useReplacement);
        ReplacementModel?.SetActive(useReplacement);
    }

    public void Show() => ActiveModel?.SetActive(true);
    public void Hide() => ActiveModel?.SetActive(false);

    public Template?[] GetPrefabs() => [CharacterPrefab, ReplacementPrefab];
    public SceneObject?[] GetCharacterModels() => [CharacterModel, ReplacementModel];

    public void ReleasePrefabs()
    {
        foreach (var prefab in GetPrefabs()) ClientAssetManager.ReleaseAsset(prefab, this);
    }
}
