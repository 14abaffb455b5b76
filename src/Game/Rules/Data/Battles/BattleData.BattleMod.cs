using System.Globalization;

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

        /// <summary>Reads a stored modifier; without a stack count it counts once.</summary>
        public static BattleMod FromString(string modString)
        {
            var parts = modString.Split(SPLIT);
            if (parts.Length is not (2 or 3)) throw new FormatException("Unknown BattleMod string: " + modString);
            if (!Enum.TryParse(parts[1], out TargetType target) || !Enum.IsDefined(target))
                throw new FormatException("Invalid target type string: " + parts[1]);
            var stackCount = 1;
            if (parts.Length == 3 && !int.TryParse(parts[2], CultureInfo.InvariantCulture, out stackCount))
                throw new FormatException("Invalid int string: " + parts[2]);
            return new BattleMod
            {
                StatusEffectBaseId = parts[0], Target = target, StackCount = Math.Max(1, stackCount),
            };
        }

        public override readonly string ToString() => $"{ToStringMinimal()}{SPLIT}{StackCount}";

        public readonly string ToStringMinimal() => $"{StatusEffectBaseId}{SPLIT}{Target}";
    }
}
