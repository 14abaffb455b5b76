using System.Numerics;

namespace Tabletop;

/// <summary>Finds what lies under a screen point, front to back, as it is drawn: canvas order, then tree order. Honours
/// raycast targets, groups that let pointers pass, and filters such as masks.</summary>
public sealed class InterfaceRaycaster(InterfaceLayer layer)
{
    public void Raycast(Vector2 point, List<RaycastHit> hits)
    {
        hits.Clear();
        var canvases = layer.Sorted;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].TakesHits && BlocksAbove(canvases[i].Object.Parent))
                Walk(canvases[i].Object, canvases[i], point, hits, blocks: true);
    }

    public RaycastHit Raycast(Vector2 point)
    {
        var hits = new List<RaycastHit>();
        Raycast(point, hits);
        return hits.Count > 0 ? hits[0] : default;
    }

    static bool BlocksAbove(SceneObject? from)
    {
        for (var at = from; at != null; at = at.Parent)
            if (at.GetComponent<CanvasGroup>() is { Enabled: true } group)
            {
                if (!group.BlocksRaycasts) return false;
                if (group.IgnoresParentGroups) return true;
            }
        return true;
    }

    /// <summary>Children lie over their parent and later ones over earlier ones, so the walk goes backwards.</summary>
    static void Walk(SceneObject at, Canvas canvas, Vector2 point, List<RaycastHit> hits, bool blocks)
    {
        if (!at.ActiveInHierarchy) return;
        foreach (var component in at.Components)
        {
            if (!component.IsActiveAndEnabled) continue;
            if (component is Canvas own && own != canvas && (own.OverridesOrder || !own.TakesHits)) return;
            if (component is CanvasGroup group) blocks = group.BlocksRaycasts && (blocks || group.IgnoresParentGroups);
            if (component is IRaycastFilter filter && !filter.LetsHit(point)) return;
        }
        for (var i = at.Transform.ChildCount - 1; i >= 0; i--) Walk(at.Transform.GetChild(i).Object, canvas, point, hits, blocks);
        if (blocks && IsHit(at, point)) hits.Add(new RaycastHit(at, canvas));
    }

    static bool IsHit(SceneObject at, Vector2 point)
    {
        foreach (var component in at.Components)
        {
            if (component is not Graphic { RaycastTarget: true } graphic || !graphic.IsActiveAndEnabled) continue;
            var local = at.Transform.ToLocal(new Vector3(point, 0));
            if (graphic.Contains(new Vector2(local.X, local.Y))) return true;
        }
        return false;
    }
}
