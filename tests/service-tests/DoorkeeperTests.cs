/*
 * Fills the door with connections that stay open and checks that other addresses still get in,
 * then that one address gets only its share. Each connection lasts until the shared _end is
 * completed.
 */
using System.Net;
using Microsoft.AspNetCore.Connections;
using Tarlo.Service.Host;

namespace Tarlo.Tests;

public class DoorkeeperTests
{
    private readonly Doorkeeper _door = new(100);
    private TaskCompletionSource _end = new();

    /// <summary>
    /// Tells whether the guarded handler was reached by the time guard returned; the task is
    /// dropped because it stays open.
    /// </summary>
    private bool letIn(string address)
    {
        bool isInside = false;
        _ = _door.guard(_ =>
        {
            isInside = true;
            return _end.Task;
        })(new DefaultConnectionContext { RemoteEndPoint = new IPEndPoint(IPAddress.Parse(address), 1) });
        return isInside;
    }

    /// <summary>Three machines, or one with all the IPv6 addresses that it may take.</summary>
    [Theory]
    [InlineData("10.0.0.{0}", 3)]
    [InlineData("fd00::{0}", 1000)]
    public void HoweverManyConnectionsSomeOpenOthersGetInAsWell(string machines, int count)
    {
        for (int i = 0; i < 3000; i++)
            letIn(string.Format(machines, i % count));
        Assert.All(Enumerable.Range(1, 10), i => Assert.True(letIn("192.168.1." + i)));
        (TaskCompletionSource end, _end) = (_end, new TaskCompletionSource());
        // The field already holds a fresh source, so this ends the old connections while later
        // ones stay open.
        end.SetResult();
        // None of these ends meanwhile, so of 100 tries 50 get in.
        Assert.Equal(50, Enumerable.Range(0, 100).Count(_ => letIn("192.168.1.20")));
    }
}
