/*
 * Carries the guide step to show, its touch target and a highlight given as an object, a rectangle
 * or a point. The type of the third argument picks the create overload, which takes an instance
 * from the parameterless create() and fills only its own highlight field. When dispatch starts, a
 * BIGGuideData with the id and "开始" is sent and disposed.
 */
using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloData;

/// <summary>Show a guide step.</summary>
[SysEventData(10104)]
public partial class EventTriggerGuideData
{
    public int guideID;
    public UIObject? touch;
    public UIObject? highLight;
    public Rect highLightRect;
    public Vector2 highLightPoint;

    public static EventTriggerGuideData create(int guideID, UIObject? touch, UIObject? highLight)
    {
        var data = create();
        (data.guideID, data.touch, data.highLight) = (guideID, touch, highLight);
        return data;
    }

    public static EventTriggerGuideData create(int guideID, UIObject? touch, Rect highLightRect)
    {
        var data = create();
        (data.guideID, data.touch, data.highLightRect) = (guideID, touch, highLightRect);
        return data;
    }

    public static EventTriggerGuideData create(int guideID, UIObject? touch, Vector2 highLightPoint)
    {
        var data = create();
        (data.guideID, data.touch, data.highLightPoint) = (guideID, touch, highLightPoint);
        return data;
    }

    protected override void onStartDispatch()
    {
        base.onStartDispatch();
        BIGGuideData.create(guideID.ToString(), "开始").sendAndDispose();
    }
}
