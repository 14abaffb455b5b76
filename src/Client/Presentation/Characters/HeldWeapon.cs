namespace Ostrevan.Client;

/// <summary>Puts a weapon into the hands of a figure that does not fight. Without a model of its own it leaves the figure the one
/// that it was made with.</summary>
public sealed class HeldWeapon : VyrnBehaviour
{
    readonly List<SceneObject> copies = [];
    WeaponAnimationData[] own = [];
    (string Address, ElementType Element)? shown;

    protected override void OnCreated() => own = [.. Transform.GetChildren<WeaponAnimationData>(recursive: true)];

    /// <param name="characterId">Whose figure it is.</param>
    public void Show(ItemResource? item, int characterId)
    {
        var wanted = (Address: AddressOf(item, characterId), Element: (ElementType)(item?.Element ?? -1));
        if (wanted == shown) return;
        shown = wanted;
        if (wanted.Address == "") Hold(null, wanted.Element);
        else ClientAssetManager.Inst.BeginLoadPrefab(wanted.Address, template =>
        {
            if (wanted == shown) Hold(template, wanted.Element);
            else ClientAssetManager.ReleaseAsset(template, this);
        }, this);
    }

    /// <param name="weapon">None for what the figure was made with.</param>
    public void Hold(Template? weapon, ElementType element = ElementType.None)
    {
        foreach (var copy in copies) copy.Destroy();
        copies.Clear();
        foreach (var mine in own)
        {
            mine.Object.SetActive(weapon == null);
            if (weapon == null && mine.ActiveElement != element) mine.SetElement(element);
        }
        if (weapon == null) return;
        string[] hands = weapon.Prototype.GetComponent<WeaponAnimationData>()!.Wield switch
        {
            WeaponAnimationData.WieldType.Dual => [ClientConstants.AnimTagLeftAttach, ClientConstants.AnimTagRightAttach],
            WeaponAnimationData.WieldType.Left => [ClientConstants.AnimTagLeftAttach],
            _ => [ClientConstants.AnimTagRightAttach],
        };
        foreach (var hand in hands)
        {
            if (Transform.GetChildWithTag(hand) is not { } place) continue;
            var copy = weapon.Instantiate(place);
            copy.GetComponent<WeaponAnimationData>()!.SetElement(element);
            copy.Transform.SetLayer(Object.Layer);
            copies.Add(copy);
        }
    }

    static string AddressOf(ItemResource? item, int characterId)
    {
        if (item?.GetBaseData<WeaponData>() is not { } weapon
            || WeaponTemplateSource.IsPartOf(DataManager<CharacterData>.Get(characterId), weapon)) return "";
        string[] addresses = [AssetAddressUtility.WeaponPrefab(weapon, item.CurrentRarity, item.Element),
            AssetAddressUtility.WeaponPrefab(weapon, item.CurrentRarity)];
        return Array.Find(addresses, ClientAssetManager.Inst.DoesAssetExist<Template>) ?? "";
    }
}
