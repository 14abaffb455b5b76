using System.Reflection;

namespace Ostrevan.Game.Tests.Util;

public class ReflectionUtilityTests
{
    class Stats
    {
        public float Zero = 0;
        public float Negative = -1.5f;
        public float Positive = 2;
        public double Double = 2;
        public int[] Empty = [];
        public int[] OneZero = [0];
        public int[]? Missing = null;
        public int Level => 4;
    }

    static FieldInfo Field(string name) => typeof(Stats).GetField(name)!;

    [Theory]
    [InlineData("Zero", false, 0)]
    [InlineData("Negative", false, -1.5f)]
    [InlineData("Positive", true, 2)]
    [InlineData("Double", false, 0)]
    public void OnlyPositiveNumbersOfTheVeryTypeCount(string name, bool isPositive, float expected)
    {
        Assert.Equal(isPositive, ReflectionUtility.TryGetPositiveValue(Field(name), new Stats(), out float value));
        Assert.Equal(expected, value);
    }

    [Theory]
    [InlineData("Empty", false)]
    [InlineData("OneZero", true)]
    [InlineData("Missing", false)]
    public void ArraysCountWhenTheyHoldAnything(string name, bool expected) =>
        Assert.Equal(expected, ReflectionUtility.TryGetPositiveValue(Field(name), new Stats(), out int[]? _));

    [Fact]
    public void PropertiesAreReadToo()
    {
        var level = typeof(Stats).GetProperty(nameof(Stats.Level))!;
        Assert.True(ReflectionUtility.TryGetPositiveValue(level, new Stats(), out int value));
        Assert.Equal(4, value);
        Assert.False(ReflectionUtility.TryGetPositiveValue(level, new Stats(), out float _));
    }
}
