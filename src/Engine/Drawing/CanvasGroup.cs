using Kiv.Engine.Scenes;

namespace Kiv.Engine.Drawing;

/// <summary>Fades, disables or opens to taps all that lies below its object, nested canvases included.</summary>
public sealed class CanvasGroup : Component
{
    float m_alpha = 1;
    bool m_interactable = true, m_blocksTaps = true, m_ignoreParentGroups;

    public float Alpha { get => m_alpha; set => Set(ref m_alpha, Math.Clamp(value, 0, 1)); }
    /// <summary>Whether the controls below react.</summary>
    public bool Interactable { get => m_interactable; set => Set(ref m_interactable, value); }
    /// <summary>Whether taps find the graphics below; they fall through to what lies behind otherwise.</summary>
    public bool BlocksTaps { get => m_blocksTaps; set => Set(ref m_blocksTaps, value); }
    public bool IgnoreParentGroups { get => m_ignoreParentGroups; set => Set(ref m_ignoreParentGroups, value); }

    /// <summary>What all groups from this object upwards say together.</summary>
    public static bool IsInteractable(SceneObject at)
    {
        for (var above = at; above is not null; above = above.Parent)
        {
            if (above.GetComponent<CanvasGroup>() is not { Enabled: true } group)
                continue;
            if (!group.Interactable)
                return false;
            if (group.IgnoreParentGroups)
                return true;
        }
        return true;
    }
}
