namespace Ostrevan.Client;

// What it holds: the weapon that its model was made with, or copies of another one.
public sealed partial class BattleCharacterController
{
    readonly List<WeaponAnimationData> equippedWeapons = [], embeddedWeapons = [];
    /// <summary>Copies of weapons, and a projectile in the hand.</summary>
    readonly List<SceneObject> createdWeaponObjects = [];
    readonly List<AnimatorOverrideController> loadedWeaponAnimators = [];
    Template? weaponPrefab, weaponProjectilePrefab;
    ElementType projectileElement = ElementType.None;
    float projectileLifeTime = 0.25f;
    int weaponAnimatorLoadCount, weaponsAskedFor;
    bool isWeaponOnItsWay;

    /// <summary>The item's id in the account; without an item the weapon's own.</summary>
    public long EquippedWeaponId { get; private set; } = -1;
    public long ActualWeaponId { get; private set; } = -1;
    public bool LoadingWeapons => isWeaponOnItsWay || weaponAnimatorLoadCount > 0;
    /// <summary>Those of weapons and helpers, which move as the character does.</summary>
    public List<Animator> WeaponAnimators { get; } = [];
    public Transform?[] AttachWeaponPoints { get; private set; } = [];
    public Transform? ProjectileAttachPoint { get; private set; }
    public Transform? ProjectileFirePoint { get; private set; }

    void FindEmbeddedWeapons()
    {
        embeddedWeapons.AddRange(Transform.GetChildren<WeaponAnimationData>(recursive: true));
        AttachWeaponPoints = [.. embeddedWeapons.Select(static weapon => weapon.Transform.Parent)];
        foreach (var weapon in embeddedWeapons)
        {
            if (weapon.WeaponTrail.Exists()) weapon.WeaponTrail.Emit = false;
            characterDissolve?.AddObjectToDissolve(weapon.Object);
            Take(weapon);
        }
        AddMinionAnimators();
    }

    void Take(WeaponAnimationData weapon)
    {
        equippedWeapons.Add(weapon);
        if (weapon.WeaponAnimator.Exists()) WeaponAnimators.Add(weapon.WeaponAnimator);
        if (!weapon.HasProjectile) return;
        if (weaponProjectilePrefab != null)
            Debug.LogWarning(
                $"!!! The Weapon Projectile Prefab is already set to {weaponProjectilePrefab.Name}. This will be overwritten, but it's "
                    + "expected that there is only one projectile type.");
        weaponProjectilePrefab = weapon.ProjectilePrefab;
        projectileLifeTime = weapon.ProjectileLifeTime;
        ProjectileAttachPoint = AttachHandRight;
        ProjectileFirePoint = AttachProjectileRight ?? AttachHandRight;
    }

    void AddMinionAnimators()
    {
        foreach (var minion in Transform.GetChildren<MinionAnimationData>(recursive: true))
            if (minion.MinionAnimator.Exists() && !WeaponAnimators.Contains(minion.MinionAnimator))
                WeaponAnimators.Add(minion.MinionAnimator);
    }

    // Each returns a task that ends when the weapon and the movements for it are there.

    public TaskHandle SetWeapon(WeaponData? weaponData, bool useAnimationOverrides)
    {
        var id = weaponData?.Id ?? -1;
        if (id != EquippedWeaponId) Equip(weaponData, id, 0, ElementType.None);
        return UpdateAnimations(weaponData, useAnimationOverrides);
    }

    public TaskHandle SetWeapon(ItemDataProgress weaponDataProgress, bool force, bool useAnimationOverrides) => SetWeapon(
        weaponDataProgress.ItemId, weaponDataProgress.CurrentRarity, (ElementType)weaponDataProgress.ItemElement, weaponDataProgress.Id,
        force, useAnimationOverrides);

    public TaskHandle SetWeapon(
        int weaponId, int rarity, ElementType element, long weaponResourceId, bool force, bool useAnimationOverrides)
    {
        var weaponData = DataManager<ItemData>.Get<WeaponData>(weaponId);
        if (weaponResourceId != EquippedWeaponId || force) Equip(weaponData, weaponResourceId, rarity, element);
        ActualWeaponId = weaponId;
        return UpdateAnimations(weaponData, useAnimationOverrides);
    }

    TaskHandle UpdateAnimations(WeaponData? weaponData, bool useAnimationOverrides)
    {
        var group = weaponData?.WeaponType.AsWeaponGroupType() ?? equippedWeapons.FirstOrDefault()?.WeaponGroup ?? WeaponGroupType.None;
        var animations = BeginUpdateAnimations(group, useAnimationOverrides);
        return Engine.Tasks.Start(WaitForWeaponsLoadingAsync().Then(MecUtility.WaitUntilDone(animations)), under: Object);
    }

    public IEnumerator<Wait> WaitForWeaponsLoadingAsync()
    {
        yield return Wait.While(() => LoadingWeapons);
    }

    /// <summary>A weapon without a model leaves the character the one that it was made with.</summary>
    void Equip(WeaponData? weaponData, long id, int rarity, ElementType element)
    {
        CleanUpWeapons();
        EquippedWeaponId = ActualWeaponId = id;
        var asked = ++weaponsAskedFor;
        isWeaponOnItsWay = FindTemplate(weaponData, rarity, element, out var address);
        if (!isWeaponOnItsWay)
        {
            UseDefaultWeapons(element);
            return;
        }
        ClientAssetManager.Inst.BeginLoadPrefab(address, template =>
        {
            // Whoever looks through weapons quickly holds only the last one.
            if (asked != weaponsAskedFor)
            {
                ClientAssetManager.ReleaseAsset(template, this);
                return;
            }
            if (template != null) CloneWeapon(template, element);
            isWeaponOnItsWay = false;
        }, this);
    }

    bool FindTemplate(WeaponData? weapon, int rarity, ElementType element, out string address)
    {
        address = "";
        if (weapon is null or { WeaponType: WeaponType.None }
            || WeaponTemplateSource.IsPartOf(DataManager<CharacterData>.Get(CharacterId), weapon)) return false;
        address = AssetAddressUtility.WeaponPrefab(weapon, rarity, (int)element);
        if (ClientAssetManager.Inst.DoesAssetExist<Template>(address)) return true;
        address = AssetAddressUtility.WeaponPrefab(weapon, rarity);
        return ClientAssetManager.Inst.DoesAssetExist<Template>(address);
    }

    public void CleanUpWeapons()
    {
        equippedWeapons.Clear();
        WeaponAnimators.Clear();
        weaponProjectilePrefab = null;
        foreach (var weapon in embeddedWeapons) weapon.Object.SetActive(false);
        foreach (var created in createdWeaponObjects)
        {
            characterDissolve?.RemoveRenderers(created);
            ObjectPoolController.Destroy(created);
        }
        createdWeaponObjects.Clear();
        spawnedProjectile = null;
        foreach (var loaded in loadedWeaponAnimators) ClientAssetManager.ReleaseAsset(loaded, this);
        loadedWeaponAnimators.Clear();
        AddMinionAnimators();
    }

    /// <summary>Those that the model was made with.</summary>
    public void UseDefaultWeapons(ElementType element = ElementType.None)
    {
        projectileElement = element;
        foreach (var weapon in embeddedWeapons)
        {
            if (!weapon.Exists()) continue;
            weapon.Object.SetActive(true);
            if (weapon.ActiveElement != element) weapon.SetElement(element);
            Take(weapon);
        }
    }

    public void CloneWeapon(Template weaponPrefab, ElementType element = ElementType.None)
    {
        if (this.weaponPrefab != null) ClientAssetManager.ReleaseAsset(this.weaponPrefab, this);
        this.weaponPrefab = weaponPrefab;
        var weapon = weaponPrefab.Prototype.GetComponent<WeaponAnimationData>()!;
        // A mirrored figure is so as a whole, so what its right hand holds is seen on the left.
        AttachWeaponPoints = weapon.Wield switch
        {
            WeaponAnimationData.WieldType.Dual => AttachBothHands,
            WeaponAnimationData.WieldType.Right => [AttachHandRight],
            _ => [AttachHandLeft],
        };
        (ProjectileAttachPoint, ProjectileFirePoint) = weapon.ProjectileSpawnJoint switch
        {
            WeaponAnimationData.WieldType.Right => (AttachHandRight, AttachProjectileRight ?? AttachHandRight),
            WeaponAnimationData.WieldType.Left => (AttachHandLeft, AttachProjectileLeft ?? AttachHandLeft),
            var joint => throw new NotSupportedException($"{joint} Wield Type for projectiles is unsupported!"),
        };
        weaponProjectilePrefab = weapon.ProjectilePrefab;
        projectileLifeTime = weapon.ProjectileLifeTime;
        projectileElement = element;
        WithWeaponScale(weaponPrefab, () =>
        {
            foreach (var point in AttachWeaponPoints) Hold(weaponPrefab.Instantiate(point).GetComponent<WeaponAnimationData>()!, element);
        });
    }

    /// <summary>Copies take their scale from the template.</summary>
    void WithWeaponScale(Template template, Action copy)
    {
        var model = template.Prototype.Transform;
        var scale = model.LocalScale;
        model.LocalScale *= modelData?.WeaponScaleMultiplier ?? 1;
        try
        {
            copy();
        }
        finally
        {
            model.LocalScale = scale;
        }
    }

    void Hold(WeaponAnimationData weapon, ElementType element)
    {
        weapon.SetElement(element);
        if (weapon.WeaponTrail.Exists()) weapon.WeaponTrail.Emit = false;
        createdWeaponObjects.Add(weapon.Object);
        equippedWeapons.Add(weapon);
        characterDissolve?.AddObjectToDissolve(weapon.Object);
        if (!weapon.WeaponAnimator.Exists()) return;
        WeaponAnimators.Add(weapon.WeaponAnimator);
        var controller = weapon.WeaponAnimator.Controller?.Name ?? "";
        var fileBase = DataManager<CharacterData>.Get(CharacterId)?.FileBase;
        var name = AssetAddressUtility.WeaponAnimator(controller, fileBase, IsMirrored);
        if (IsMirrored && !Exists(name)) name = AssetAddressUtility.WeaponAnimator(controller, "", IsMirrored);
        if (Exists(name)) LoadWeaponAnimator(weapon, name);

        static bool Exists(string address) => ClientAssetManager.Inst.DoesAssetExist<AnimatorOverrideController>(address);
    }

    public void LoadWeaponAnimator(WeaponAnimationData weaponData, string weaponAnimatorName)
    {
        weaponAnimatorLoadCount++;
        ClientAssetManager.Inst.BeginLoadAsset<AnimatorOverrideController>(weaponAnimatorName, loaded =>
        {
            weaponAnimatorLoadCount--;
            if (loaded == null) return;
            if (weaponData.WeaponAnimator.Exists()) weaponData.WeaponAnimator.Controller = loaded;
            loadedWeaponAnimators.Add(loaded);
        }, this);
    }
}
