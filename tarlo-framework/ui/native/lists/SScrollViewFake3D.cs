using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>A row whose cells get smaller and darker towards its edges, like a carousel.</summary>
public sealed class SScrollViewFake3D : SScrollView
{
    private const int _centreTime = 400;

    /// <summary>At and beyond the edges.</summary>
    public Vector3 minScale = new(0.8f, 0.8f, 0.8f);
    public float minBrightness = 0.5f;

    private SScrollViewElement3D?[] element3Ds = [];

    protected override void doInitGrid(SceneObject modelGrid, bool isVertical)
    {
        base.doInitGrid(modelGrid, isVertical);
        element3Ds = Array.ConvertAll(_gridList, cell => cell.owner.get<SScrollViewElement3D>());
    }

    protected override void setData(int cell, int dataIndex)
    {
        base.setData(cell, dataIndex);
        if (isVertical)
            return;
        RectTransform place = _gridList[cell];
        float half = _width / 2, centre = place.anchoredPosition.x + place.size.x / 2;
        float edge = Math.Clamp(Math.Abs(centre - half) / half, 0, 1);
        Vector3 scale = Vector3.one + (minScale - Vector3.one) * edge;
        place.owner.scale = scale;
        // Cells shrink towards their left upper corner: this keeps them in the middle of their slot.
        float top = -_gridCoverHeight * (cell % _row);
        place.anchoredPosition = new Vector2(place.anchoredPosition.x + (1 - scale.x) * place.size.x / 2, top - (1 - scale.y) * place.size.y / 2);
        element3Ds[cell]?.Tick(1 + (minBrightness - 1) * edge);
    }

    /// <summary>How far a cell's middle lies to the left of the view's; its scale moves its corner, never its middle.</summary>
    private float offsetOf(int cell) => _width / 2 - _gridList[cell].anchoredPosition.x - _gridList[cell].size.x * _gridList[cell].owner.scale.x / 2;

    /// <summary>The cell in the middle; -1 when there is none.</summary>
    public int GetCurrentGridIndex()
    {
        for (int i = 0; i < _gridList.Length; i++)
            if (getGridDataIndex(i) != -1 && Math.Abs(offsetOf(i)) <= _gridCoverWidth / 2)
                return i;
        return -1;
    }

    /// <summary>Brings the cell that is nearest to the middle exactly there.</summary>
    public void SetScrollBack(Action? completeAction)
    {
        if (GetCurrentGridIndex() is var cell and >= 0)
            SetScrollProgress(offsetOf(cell), completeAction);
    }

    /// <summary>Moves the content to the right.</summary>
    public void SetScrollProgress(float spaceX, Action? completeAction)
    {
        Tween.normal.kill(_tweenIndex);
        int duration = Math.Min((int)(Math.Abs(spaceX) * _centreTime / (_gridCoverWidth / 2)), _centreTime);
        if (duration >= 1)
        {
            _tweenIndex = Tween.normal.create(_scrollPos, _scrollPos - spaceX, duration, onBackTween, completeAction, EaseType.Linear);
            return;
        }
        setScrollPos(_scrollPos - spaceX, true);
        completeAction?.Invoke();
    }

    public void onBackTween(float value) => setScrollPos(value, true);
}

/// <summary>Darkens all that a cell shows.</summary>
public sealed class SScrollViewElement3D : SceneComponent
{
    private Color[]? m_colors;
    private Graphic[] m_maskables = [];

    /// <summary>1 shows the colours that the cell was made with.</summary>
    public void Tick(float factor)
    {
        if (m_colors == null)
        {
            m_maskables = [.. owner.getAll<Graphic>()];
            m_colors = Array.ConvertAll(m_maskables, graphic => graphic.color);
        }
        for (int i = 0; i < m_maskables.Length; i++)
        {
            Color color = m_colors[i];
            m_maskables[i].color = new Color(color.r * factor, color.g * factor, color.b * factor, color.a * factor);
        }
    }

    protected override SceneComponent copy() => new SScrollViewElement3D { enabled = enabled };
}
