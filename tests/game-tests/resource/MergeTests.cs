namespace Tarlo.Tests;

/// <summary>What a newer list does to a stored file.</summary>
public class MergeTests : IDisposable
{
    private const string _name = "bundles/ui-one.bundle";
    private readonly ShippedWorld _world = new ShippedWorld().start();

    public void Dispose() => _world.Dispose();

    [Theory]
    // stored version, new version (0: gone from the list), release list → state, the stored file stays
    [InlineData(1, 1, true, ResourceSaveStateType.Downloaded, true)]
    [InlineData(1, 2, true, ResourceSaveStateType.None, false)]
    [InlineData(2, 2, false, ResourceSaveStateType.None, false)]
    [InlineData(1, 0, true, -1, false)]
    public void StoredFilesStayWhileTheyAreRight(int oldVersion, int newVersion, bool isRelease, int state, bool isKept)
    {
        ResourceSaveData old = ResourceInfoControl.getResourceSaveData(_name)!;
        (old.version, old.state, old.saveType) = (oldVersion, ResourceSaveStateType.Downloaded, ResourceSaveType.InNet);
        string path = ResourceInfoControl.getPersistentPath(_name, false);
        FileUtils.writeFileForBytes(path, [1]);
        var list = new VersionSaveData { isRelease = isRelease };
        if (newVersion > 0)
            list.resourceDic.put(_name, new ResourceSaveData { name = _name, version = newVersion, saveType = ResourceSaveType.InNet });
        ResourceInfoControl.mergeVersion(list);
        Assert.Equal((state, isKept), (ResourceInfoControl.getResourceSaveData(_name)?.state ?? -1, File.Exists(path)));
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("/etc/passwd")]
    [InlineData("C:\\x")]
    public void AListWithANameThatLeadsOutsideIsRefused(string name)
    {
        var list = new VersionSaveData();
        list.resourceDic.put(name, new ResourceSaveData { name = name });
        var stream = new BytesWriteStream();
        list.write(stream);
        Assert.Null(VersionSaveData.read(new BytesReadStream(stream.getByteArray())));
    }
}
