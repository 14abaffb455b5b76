/*
 * Checks that a stepper keeps its value from min up to but not including max, by wrapping or by
 * clamping.
 */
namespace Ostrevan.Client.Tests.Widgets;

public sealed class CycleValueIntTests
{
    /// <summary>
    /// From 2 to 5, 10 wraps to 2 + 8 % 3 = 4. Without wrapping, 9 stops at 2. An empty range gives
    /// -1.
    /// </summary>
    [Theory]
    [InlineData(2, 5, true, 10, 4)]
    [InlineData(2, 5, true, -1, 2)]
    [InlineData(0, 3, true, -1, 2)]
    [InlineData(0, 3, true, 3, 0)]
    [InlineData(0, 3, false, 9, 2)]
    [InlineData(0, 3, false, -1, 0)]
    [InlineData(0, 0, true, 1, -1)]
    public void ValuesStayInTheRange(int min, int max, bool wraps, int value, int expected)
    {
        var stepper = new CycleValueInt { CanWrapValue = wraps };
        var told = 0;
        // One call is expected for Init and the assignment together.
        stepper.OnValueChanged += _ => told++;
        stepper.Init(0, max, min);
        stepper.Value = value;
        Assert.Equal((expected, 1), (stepper.Value, told));
    }
}
