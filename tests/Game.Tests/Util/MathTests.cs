namespace Ostrevan.Game.Tests.Util;

public class MathTests
{
    [Theory]
    [InlineData(2.5f, 3)]
    [InlineData(-2.5f, -2)]
    [InlineData(0.49999997f, 1)]
    [InlineData(float.PositiveInfinity, int.MinValue)]
    public void HalvesRoundUpInSinglePrecision(float value, int expected) =>
        Assert.Equal(expected, MathUtility.Round(value));

    [Theory]
    [InlineData(5, 1)]
    [InlineData(-1, 3)]
    [InlineData(-9, 3)]
    [InlineData(4, 0)]
    public void WrappedValuesStayInTheRange(int value, int expected) =>
        Assert.Equal(expected, MathUtility.Wrap(value, 0, 4));

    [Fact]
    public void TheLowerBoundWinsOverAReversedRange()
    {
        Assert.Equal(3, MathUtility.Clamp(5, 3, 1));
        Assert.Equal(7, MathUtility.Wrap(100, 7, 8));
        Assert.Throws<ArgumentException>(() => MathUtility.Wrap(1, 4, 4));
    }

    [Fact]
    public void InterpolationStaysBetweenItsBounds()
    {
        Assert.Equal(12.5f, MathUtility.Lerp(10, 20, 0.25f));
        Assert.Equal(20f, MathUtility.Lerp(10f, 20f, 7f));
    }

    [Fact]
    public void TheTypeNamedLinearIsABounce()
    {
        Assert.Equal(0.02734375f, MathUtility.ApplyTween(MathUtility.TweenEaseType.linear, 0.25f));
        Assert.Equal(0.25f, MathUtility.ApplyTween(MathUtility.TweenEaseType.spring, 0.25f));
        Assert.Null(MathUtility.GetTweenFunction(MathUtility.TweenEaseType.None));
        Assert.Null(MathUtility.GetTweenFunction(MathUtility.TweenEaseType.punch));
    }

    public static TheoryData<MathUtility.TweenEaseType> Types => [.. Enum.GetValues<MathUtility.TweenEaseType>()];

    /// <summary>The table of curves follows the order of the types.</summary>
    [Theory]
    [MemberData(nameof(Types))]
    public void EachTypeSelectsTheCurveOfItsName(MathUtility.TweenEaseType type)
    {
        var name = MathUtility.GetTweenFunction(type)?.Method.Name;
        if (name != null && type != MathUtility.TweenEaseType.linear)
            Assert.Equal(type.ToString(), name, ignoreCase: true);
    }

    [Theory]
    [MemberData(nameof(Types))]
    public void CurvesRunFromZeroToOne(MathUtility.TweenEaseType type)
    {
        if (MathUtility.GetTweenFunction(type) is not { } curve) return;
        var isExponential = type.ToString().EndsWith("Expo", StringComparison.Ordinal);
        Assert.Equal(0f, curve(0f), isExponential ? 0.001f : 0f);
        Assert.Equal(1f, curve(1f), isExponential ? 0.001f : 0f);
    }

    [Fact]
    public void ExponentialCurvesMissTheirEnds()
    {
        Assert.Equal(0.0009765625f, EaseUtility.EaseInExpo(0f));
        Assert.Equal(0.9990234375f, EaseUtility.EaseOutExpo(1f));
    }

    [Theory]
    [InlineData(0.25f, RandomUtility.WeightType.CubicBell, 0.578125f)]
    [InlineData(0.75f, RandomUtility.WeightType.CubicBell, 0.421875f)]
    [InlineData(0.5f, RandomUtility.WeightType.QuadBell, 0.25f)]
    [InlineData(0.5f, RandomUtility.WeightType.QuintBellUpper, 0.96875f)]
    [InlineData(2f, RandomUtility.WeightType.None, 1f)]
    public void BellsPushValuesToTheMiddle(float value, RandomUtility.WeightType type, float expected) =>
        Assert.Equal(expected, RandomUtility.WeightValue(value, type));
}
