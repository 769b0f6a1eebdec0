namespace Tarlo.Toolkit;

/// <summary>Counts as a child, draws nothing, and moves and hides its members.</summary>
public sealed class Group : UIObject
{
    private readonly List<UIObject> _members = [];
    private float _lastX, _lastY;

    public Group() => positionChanged += moveMembers;

    internal void add(UIObject member)
    {
        member.group = this;
        _members.Add(member);
    }

    private void moveMembers()
    {
        float dx = x - _lastX, dy = y - _lastY;
        _lastX = x;
        _lastY = y;
        foreach (UIObject member in _members)
            member.setXY(member.x + dx, member.y + dy);
    }
}
