namespace Tabletop;

/// <summary>How loud samples are to an ear, in LUFS: high tones count for more, silence for nothing.</summary>
public static class Loudness
{
    const float BlockSeconds = 0.4f, FaintestShare = 0.1f;

    public static float Measure(ReadOnlySpan<float> left, ReadOnlySpan<float> right, int rate)
    {
        var length = Math.Min(left.Length, Math.Max(1, (int)(BlockSeconds * rate)));
        if (length == 0) return float.NegativeInfinity;
        var blocks = new double[left.Length / length];
        AddPower(left, blocks, length, rate);
        AddPower(right, blocks, length, rate);
        var faintest = blocks.Average() * FaintestShare;
        return -0.691f + 10 * (float)Math.Log10(blocks.Where(power => power >= faintest).DefaultIfEmpty().Average() + 1e-12);
    }

    static void AddPower(ReadOnlySpan<float> samples, double[] blocks, int length, int rate)
    {
        var head = Filter.Head(rate);
        var rumble = Filter.Rumble(rate);
        for (var block = 0; block < blocks.Length; block++)
        {
            var power = 0.0;
            foreach (var sample in samples.Slice(block * length, length))
            {
                var heard = rumble.Next(head.Next(sample));
                power += heard * heard;
            }
            blocks[block] += power / length;
        }
    }

    struct Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double first, second;

        /// <summary>A head throws high tones back at the ear.</summary>
        public static Filter Head(int rate)
        {
            const double Pitch = 1681.974450955533, Width = 0.7071752369554196, Gain = 1.584864701130855, Bend = 1.258720930232562;
            var turn = Math.Tan(Math.PI * Pitch / rate);
            var square = turn * turn;
            var sum = 1 + turn / Width + turn * turn;
            return new((Gain + Bend * turn / Width + square) / sum, 2 * (square - Gain) / sum, (Gain - Bend * turn / Width + square) / sum,
                2 * (square - 1) / sum, (1 - turn / Width + square) / sum);
        }

        /// <summary>Very low tones are felt more than heard.</summary>
        public static Filter Rumble(int rate)
        {
            const double Pitch = 38.13547087602444, Width = 0.5003270373238773;
            var turn = Math.Tan(Math.PI * Pitch / rate);
            var sum = 1 + turn / Width + turn * turn;
            return new(1, -2, 1, 2 * (turn * turn - 1) / sum, (1 - turn / Width + turn * turn) / sum);
        }

        public double Next(double sample)
        {
            var heard = b0 * sample + first;
            first = b1 * sample - a1 * heard + second;
            second = b2 * sample - a2 * heard;
            return heard;
        }
    }
}
