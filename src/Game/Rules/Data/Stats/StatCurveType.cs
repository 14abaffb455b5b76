namespace Ostrevan;

/// <summary>Runs one ahead of <see cref="MathUtility.TweenEaseType"/>: never cast one to the other.</summary>
public enum StatCurveType
{
    none = 0,
    easeInQuad = 1,
    easeOutQuad = 2,
    easeInOutQuad = 3,
    easeInCubic = 4,
    easeOutCubic = 5,
    easeInOutCubic = 6,
    easeInQuart = 7,
    easeOutQuart = 8,
    easeInOutQuart = 9,
    easeInQuint = 10,
    easeOutQuint = 11,
    easeInOutQuint = 12,
    easeInSine = 13,
    easeOutSine = 14,
    easeInOutSine = 15,
    easeInExpo = 16,
    easeOutExpo = 17,
    easeInOutExpo = 18,
    easeInCirc = 19,
    easeOutCirc = 20,
    easeInOutCirc = 21,
    linear = 22,
}
