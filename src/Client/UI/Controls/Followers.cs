using System.Numerics;

namespace Kiv.Client.UI;

/// <summary>Shows one side of a card that turns about its upright axis.</summary>
public sealed class FlipableObject : Component
{
    SceneObject? m_Front = null, m_Back = null;

    protected override void OnUpdate()
    {
        var turned = ((Rect.Rotation.Y + 90) % 360 + 360) % 360;
        m_Front?.SetActive(turned < 180);
        m_Back?.SetActive(turned >= 180);
    }
}

/// <summary>Keeps as high, or as wide, as another element and a margin.</summary>
public sealed class SizeChangeHelper : Component
{
    public enum eCheckState { None, Height, Width }

    public eCheckState checkState = eCheckState.Height;
    RectTransform? m_TargetRect = null;
    public float addValue;
    /// <summary>0 takes the element's own size at the start.</summary>
    public float minValue;
    public TemplateEvent changeOnEvent = new();

    protected override void OnStart()
    {
        if (minValue == 0)
            minValue = SizeOf(Rect);
        if (m_TargetRect is not null && checkState != eCheckState.None)
            m_TargetRect.WatchEachFrame(SizeOf).Subscribe(_ => ChangeOn()).AddTo(this);
        else
            ChangeOn();
    }

    public void ChangeOn()
    {
        var size = Math.Max(minValue, (m_TargetRect is null ? 0 : SizeOf(m_TargetRect)) + addValue);
        if (checkState == eCheckState.Height)
            Rect.Height = size;
        else if (checkState == eCheckState.Width)
            Rect.Width = size;
        changeOnEvent.Invoke();
    }

    float SizeOf(RectTransform rect) => checkState == eCheckState.Width ? rect.Width : rect.Height;
}

/// <summary>Moves its element to one of several places.</summary>
public sealed class TranformChange : Component
{
    public List<Vector2> vectorList = [];

    public void SetVectorList(List<Vector2> list) => vectorList = list;

    public void AnchoredPositionChange(int index)
    {
        if (index >= 0 && index < vectorList.Count)
            Rect.AnchoredPosition = vectorList[index];
        else
            Debug.LogError("VectorList Error , Click on the message to go to the object. ", Owner);
    }
}
