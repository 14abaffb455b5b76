namespace Ostrevan.Client;

/// <summary>Wraps a pooled effect round every weapon of its owner.</summary>
public sealed class SOWeaponMeshEffectData : SOSpawnEffectData
{
    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if (owner is not IWeaponEffect armed || Prefab.Asset == null || armed.GetWeapons() is not { } weapons) return;
        var instances = new List<SceneObject>();
        foreach (var weapon in weapons)
        {
            if (!weapon.Exists()) continue;
            var effect = SpawnPooledPrefab(owner, weapon.Transform.Parent, Prefab.Asset, makeChild: true, contextHash)!;
            instances.Add(effect);
            var shaped = effect.GetComponent<WeaponMeshEffectObject>()?.EffectsRequiringShape
                ?? effect.GetComponentsInChildren<ParticleSystem>(includeInactive: true);
            if (!ApplyMeshToShape(weapon.WeaponMesh as MeshRenderer, shaped))
                Debug.Log($"Failed to apply weapon mesh effect to '{weapon.Object.Name}' on '{owner.Object.Name}'");
        }
        Keep(owner, instances);
    }

    /// <summary>Has particles born on a surface, wherever that moves. False when there is none.</summary>
    public static bool ApplyMeshToShape(MeshRenderer? mesh, IReadOnlyList<ParticleSystem> particles)
    {
        if (!mesh.Exists()) return particles.Count == 0;
        foreach (var system in particles) system.Shape = new ParticleShape { Kind = ParticleShapeKind.Mesh, MeshRenderer = mesh };
        return true;
    }
}
