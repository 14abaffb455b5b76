namespace Ostrevan.Utility;

public delegate float EaseCurveDelegate(float value);
