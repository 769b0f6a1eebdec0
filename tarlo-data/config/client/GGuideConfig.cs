namespace TarloData;

/// <summary>A step of the tutorial.</summary>
[Table(146), Saved(nameof(groupIndex))]
public partial class GGuideConfig : BaseConfig
{
    public int key;
    [Unread] public string describe = "";
    /// <summary>Steps of a group follow each other.</summary>
    public int groupIndex;
    /// <summary>The tutorial room in which the group may begin; 0 for any.</summary>
    public int roomID;
    /// <summary>2: holds the unit's turn until no such step is due any more.</summary>
    public int time;
    [Unread] public int trigger;
    [Text] public string content = "";
    [Unread] public int type;
    [RowOf<GGuideConfig>(Optional = true)] public int preGuideId;
    /// <summary>Place of the text: x, and y from the top of the window, or of the screen where there is none.</summary>
    [Count(2)] public float[] textOffset = [];
    /// <summary>[width, height] of the window; empty takes that of the thing it shows.</summary>
    public int[] highLightSize = [];
    /// <summary>1: a tap anywhere goes on. 0: the player must tap the thing itself.</summary>
    [Within(0, 1)] public int isTouch;
    /// <summary>Milliseconds before a tap counts.</summary>
    public int touchDelayTime;
    /// <summary>1: a hand points from above. 2: from below, where what stands above is to be read.</summary>
    [Within(0, 2)] public int isHand;
    [Unread] public int isMask;
    /// <summary>1: a group that was broken off after this step counts as finished.</summary>
    [Within(0, 1)] public int isFinish;
}
