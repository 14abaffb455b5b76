using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Moves and turns its object, along one axis at a time, when a clip or a button says so. Angles are in degrees.</summary>
public sealed class TransformEventData : VyrnBehaviour
{
    Vector3 Place { get => Transform.LocalPosition; set => Transform.LocalPosition = value; }
    Vector3 Turn { get => Transform.LocalAngles; set => Transform.LocalAngles = value; }

    public void SetLocalPositionX(float value) => Place = Place with { X = value };
    public void SetLocalPositionY(float value) => Place = Place with { Y = value };
    public void SetLocalPositionZ(float value) => Place = Place with { Z = value };
    public void OffsetLocalPositionX(float value) => Place += value * Vector3.UnitX;
    public void OffsetLocalPositionY(float value) => Place += value * Vector3.UnitY;
    public void OffsetLocalPositionZ(float value) => Place += value * Vector3.UnitZ;

    public void SetLocalRotationX(float value) => Turn = Turn with { X = value };
    public void SetLocalRotationY(float value) => Turn = Turn with { Y = value };
    public void SetLocalRotationZ(float value) => Turn = Turn with { Z = value };
    public void OffsetLocalRotationX(float value) => Turn += value * Vector3.UnitX;
    public void OffsetLocalRotationY(float value) => Turn += value * Vector3.UnitY;
    public void OffsetLocalRotationZ(float value) => Turn += value * Vector3.UnitZ;
}
