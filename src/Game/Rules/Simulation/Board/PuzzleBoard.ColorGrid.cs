namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    readonly ColorGrid colors = new();

    /// <summary>The colours of a board, for searches that look at each cell many times. Each colour is a bit; around
    /// the board lies a margin without colour.</summary>
    sealed class ColorGrid
    {
        const int Margin = 2;

        /// <summary>The bit of a gem that is about to be destroyed: a run can begin with it, but does not reach it.
        /// </summary>
        const uint Marked = 1u << 31;

        /// <summary>The way to the neighbour in each of the <see cref="MoveDirections"/>.</summary>
        readonly int[] steps = new int[MoveDirectionsArray.Length];

        uint[] cells = [];

        /// <summary>By cell, the colours that can make a run there when they come from next to it.</summary>
        uint[] landings = [];

        int width;
        int height;
        int stride;

        public int Cell(int x, int y) => (y + Margin) * stride + x + Margin;

        public void Read(PuzzleBoard board)
        {
            if (width != board.BoardWidth || height != board.BoardHeight) Resize(board.BoardWidth, board.BoardHeight);
            var gems = board.BoardGems;
            for (var x = 0; x < width; x++)
                for (var y = 0; y < height; y++)
                    cells[Cell(x, y)] = gems[x, y] is { Color: >= 0 and < (GemColor)31 } gem
                        ? 1u << (int)gem.Color | (gem.MarkedForDestroy ? Marked : 0)
                        : 0;
        }

        /// <summary>Prepares for <see cref="FindDirections"/>.</summary>
        public void ReadLandings(int matchSize)
        {
            for (var x = 0; x < width; x++)
            {
                for (var y = 0; y < height; y++)
                {
                    var cell = Cell(x, y);
                    landings[cell] = matchSize < 3 ? ~0u : Pairs(cell, 1) | Pairs(cell, stride);
                }
            }
        }

        /// <summary>The directions, a bit for each, in which the gem of a cell may find a run. A quick test that spares
        /// <see cref="MakesRun"/> for most swaps.</summary>
        public int FindDirections(int cell, int directionCount)
        {
            var color = cells[cell];
            var directions = 0;
            for (var i = 0; i < directionCount; i++)
                directions |= (color & landings[cell + steps[i]]) != 0 ? 1 << i : 0;
            return directions;
        }

        /// <summary>Whether the gem in a cell would stand in a run after a swap with another one.</summary>
        public bool MakesRun(int from, int to, int matchSize)
        {
            var color = cells[from];
            if (color == 0) return false;
            cells[from] = cells[to];
            var isRun = Count(to, 1, color) + Count(to, -1, color) > matchSize
                || Count(to, stride, color) + Count(to, -stride, color) > matchSize;
            cells[from] = color;
            return isRun;
        }

        public void Swap(int cell, int otherCell) => (cells[cell], cells[otherCell]) = (cells[otherCell], cells[cell]);

        /// <summary>The length of the run from a cell on.</summary>
        public int RunFrom(int x, int y, bool isVertical)
        {
            var cell = Cell(x, y);
            var color = cells[cell] & ~Marked;
            return color == 0 ? 1 : Count(cell, isVertical ? stride : 1, color);
        }

        /// <summary>How many gems the run of a cell has before it.</summary>
        public int RunBefore(int x, int y, bool isVertical)
        {
            var cell = Cell(x, y);
            var color = cells[cell];
            if (color is 0 or >= Marked) return 0;
            var step = isVertical ? stride : 1;
            var size = Count(cell, -step, color);
            return cells[cell - size * step] == (color | Marked) ? size : size - 1;
        }

        void Resize(int newWidth, int newHeight)
        {
            width = newWidth;
            height = newHeight;
            stride = newWidth + 2 * Margin;
            cells = new uint[stride * (height + 2 * Margin)];
            landings = new uint[cells.Length];
            for (var i = 0; i < steps.Length; i++)
                steps[i] = MoveDirectionsArray[i].Y * stride + MoveDirectionsArray[i].X;
        }

        /// <summary>The colours of which two gems in line meet at the cell.</summary>
        uint Pairs(int cell, int step)
        {
            var before = cells[cell - step];
            var after = cells[cell + step];
            return before & (cells[cell - 2 * step] | after) | after & cells[cell + 2 * step];
        }

        int Count(int cell, int step, uint color)
        {
            var size = 1;
            while (cells[cell += step] == color) size++;
            return size;
        }
    }
}
