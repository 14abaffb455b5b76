namespace Ostrevan;

/// <summary>One number for all values, the same in every process. A single value that differs always changes it.</summary>
struct StateHash : IStateReader
{
    const int Prime = 16777619;

    public int Value { get; private set; }

    public void Read(string owner, string name, int value) => Add(value);

    public void Read(int row, PuzzleGemData? gem)
    {
        if (gem == null)
        {
            Add(-1);
            return;
        }
        Add(gem.Type);
        Add((int)gem.Color);
        Add(gem.GemLevel);
        Add(gem.DamageMultiplier << 1 | (gem.IsLockedForMatch ? 1 : 0));
    }

    public void Read(string owner, StatusEffectTracker effect)
    {
        Add(Crypto.DumbHash(effect.Id));
        Add(effect.StackValue);
        Add(effect.Duration);
        Add(effect.ElementIndex << 1 | (effect.CanCleanse ? 1 : 0));
    }

    void Add(int value) => Value = (Value ^ value) * Prime;
}
