namespace Tabletop;

/// <summary>The pools of one game, which end with it.</summary>
sealed class PoolRegister
{
    public Dictionary<Template, ObjectPool> Pools { get; } = [];

    /// <summary>Those that <see cref="ObjectPoolController.DestroyAllPools"/> leaves.</summary>
    public HashSet<Template> Exempt { get; } = [];

    public Transform? Parent { get; set; }
}
