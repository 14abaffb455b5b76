namespace Ostrevan;

public partial class BattleData
{
    /// <summary>A status effect that a battle puts on one or both sides. The account stores it as text:
    /// effect, target and stack count between bars.</summary>
    [BlobPack]
    public struct BattleMod
    {
        public enum TargetType
        {
            None = -1,
            Player = 0,
            Enemy = 1,
            Both = 2,
        }

        public static readonly char SPLIT = '|';
        public static readonly BattleMod[] ARRAY_EMPTY = [];

        [BlobPack] public string? StatusEffectBaseId;
        [BlobPack] public TargetType Target;
        [BlobPack] public int StackCount;

        public BattleMod(string statusEffectBaseId, string target, int stackCount)
        {
            StatusEffectBaseId = statusEffectBaseId;
            Target = Enum.Parse<TargetType>(target);
            StackCount = stackCount;
        }

        public static BattleMod FromString(string modString) => throw new NotImplementedException();

        public override readonly string ToString() => $"{ToStringMinimal()}{SPLIT}{StackCount}";

        public readonly string ToStringMinimal() => $"{StatusEffectBaseId}{SPLIT}{Target}";
    }
}
