/*
 * Holds a gem's values as they were when copied, so a match can still describe gems that have
 * since left the board. Being a struct, it is copied on assignment and when read from a list.
 */
namespace Ostrevan;

public partial class MatchData
{
    /// <summary>A snapshot of one gem.</summary>
    [BlobPack]
    public struct GemInfo : IPuzzleGemInfo
    {
        [BlobPack] public int Id;
        [BlobPack] public Point BoardPoint;
        [BlobPack] public int BigLevel;
        [BlobPack] public int Color;
        [BlobPack] public int Type;
        [BlobPack] public byte DamageMultiplier;

        public GemInfo(int id, Point boardPoint, int bigLevel, int color, int type, byte damageMultiplier)
        {
            Id = id;
            BoardPoint = boardPoint;
            BigLevel = bigLevel;
            Color = color;
            Type = type;
            DamageMultiplier = damageMultiplier;
        }

        public GemInfo(GemInfo other) => this = other;

        /// <summary>
        /// Takes id and position from the gem itself, so these must be up to date before the
        /// snapshot is made.
        /// </summary>
        public GemInfo(PuzzleGemData gem)
            : this(gem.Id, gem.BoardPosition, gem.GemLevel, (int)gem.Color, gem.Type, gem.DamageMultiplier)
        {
        }

        /// <summary>
        /// Explicit, because the public fields already use these names and a field cannot implement
        /// an interface property.
        /// </summary>
        readonly int IPuzzleGemInfo.Id => Id;
        readonly int IPuzzleGemInfo.BigLevel => BigLevel;
        readonly int IPuzzleGemInfo.Color => Color;
        readonly int IPuzzleGemInfo.Type => Type;
        readonly byte IPuzzleGemInfo.DamageMultiplier => DamageMultiplier;

        /// <summary>
        /// Id and cell come from the caller and may differ from those the gem holds.
        /// </summary>
        public void SetData(int id, int x, int y, PuzzleGemData gem) =>
            SetData(id, x, y, gem.GemLevel, (int)gem.Color, gem.Type, gem.DamageMultiplier);

        /// <summary>
        /// Replaces the whole value. Called on an element read from a list, it changes only a
        /// temporary copy, which has to be written back.
        /// </summary>
        public void SetData(int id, int x, int y, int bigLevel, int color, int type, byte damageMultiplier) =>
            this = new GemInfo(id, new Point(x, y), bigLevel, color, type, damageMultiplier);

        public void SetBoardPoint(Point boardPoint) => BoardPoint = boardPoint;
    }
}
