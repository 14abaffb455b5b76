namespace Reltor;

/// <summary>Marks a structure that travels like a tuple: its members one after the other, without a name.</summary>
public interface IPlainValues;
