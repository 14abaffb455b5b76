using System.Numerics;
using ValueType = Ostrevan.Client.CustomMaterialProperty.ValueType;

namespace Ostrevan.Client;

/// <summary>Gives one renderer values of its own over those of its material.</summary>
public class MaterialPropertyBlockCustomiser : VyrnBehaviour
{
    /// <summary>Without a renderer, takes the one beside it.</summary>
    public bool AutoSetMeshRenderer { get; init; } = true;
    public Renderer? MeshRenderer { get; set; }

    /// <summary>Later ones win.</summary>
    public List<CustomMaterialProperty> Values { get; init; } = [];
    public PropertyBlock PropertyBlock { get; } = new();

    public void SetValue(string name, float value) => Find(name, ValueType.Float).ValueFloat = value;
    public void SetValue(string name, Vector4 value) => Find(name, ValueType.Vector).ValueVector = value;
    public void SetValue(string name, Color value) => Find(name, ValueType.Color).ValueColor = value;
    public void SetValue(string name, Texture value) => Find(name, ValueType.Texture).ValueTexture = value;

    public void Refresh()
    {
        if (!MeshRenderer.Exists()) return;
        PropertyBlock.Clear();
        foreach (var value in Values) value.Apply(PropertyBlock);
        RefreshChild();
        MeshRenderer.Properties = PropertyBlock;
    }

    /// <summary>The last chance to add values.</summary>
    protected virtual void RefreshChild() { }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (AutoSetMeshRenderer && MeshRenderer == null) MeshRenderer = GetComponent<Renderer>();
        if (MeshRenderer == null) Debug.LogWarning($"Missing mesh reference on MaterialPropertyBlockCustomiser! - ({Object.Name})");
    }

    protected override void OnEnabled()
    {
        Refresh();
        if (MeshRenderer != null) MeshRenderer.AboutToBeDrawn += Refresh;
    }

    protected override void OnDisabled()
    {
        if (MeshRenderer == null) return;
        MeshRenderer.AboutToBeDrawn -= Refresh;
        MeshRenderer.Properties = null;
    }

    CustomMaterialProperty Find(string name, ValueType type)
    {
        foreach (var value in Values)
            if (value.Name == name && value.Type == type) return value;
        Values.Add(new CustomMaterialProperty { Name = name, Type = type });
        return Values[^1];
    }
}
