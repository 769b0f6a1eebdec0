using Tarlo.Packer;
using Tarlo.Packer.Checks;
using Tarlo.Packer.Shipping;
using Tarlo.Packer.Tables;

const string usage = """
    usage: tarlo-packer                      packs what changed in content/
           tarlo-packer check [--release]    reads everything and reports mistakes; a release may have nothing open
           tarlo-packer publish FOLDER       packs, and writes the update that installed games fetch
           tarlo-packer release FOLDER       writes the lists of a package that players get; "dotnet publish" calls it
           tarlo-packer licenses LIST FILE   writes the licence texts of the files that LIST names; "dotnet publish" calls it
           tarlo-packer show FILE            prints a bundle or one of the lists in build/package/
           tarlo-packer contact OUT [NAME]   draws the pictures, or those whose name holds NAME, on contact sheets
           tarlo-packer icon FOLDER          draws the program's icon for Windows and macOS
    before any of these, "--root FOLDER" takes FOLDER/content and writes to FOLDER/build: "--root tests" packs the sample
    """;

string? root;
if (args is ["--root", var elsewhere, ..])
    (root, args) = (Directory.Exists(Path.Combine(elsewhere, "content")) ? Path.GetFullPath(elsewhere) : null, args[2..]);
else
    root = ContentTree.findRoot(Directory.GetCurrentDirectory()) ?? ContentTree.findRoot(AppContext.BaseDirectory);

if (root == null)
{
    Console.Error.WriteLine("there is no content here: run it inside the repository");
    return 2;
}
var content = new ContentTree(root);
var packer = new Packer(content, [new EncodingStep(), new SettingsStep(), new TableStep(), new PictureStep(), new SoundStep(), new UiStep(), new EffectStep(), new CharacterStep(), new PlainFileStep()], Console.Out);
try
{
    switch (args)
    {
        case []:
            return packer.pack() ? 0 : 1;
        case ["check"] or ["check", "--release"]:
            return packer.check(isRelease: args.Length > 1, new UnusedPictures(), new CutPictures(), new SoundLevels(), new TutorialTargets(), new UnreadColumns(), new ReleasedRows(), new ReleasedLayouts()) ? 0 : 1;
        case ["publish", var folder]:
            if (!packer.pack() || !packer.mayPublish(new ReleasedRows(), new ReleasedLayouts()))
                return 1;
            new Shipment(content).publish(folder, Console.Out);
            Released.write(content);
            return 0;
        case ["release", var folder]:
            new Shipment(content).writeRelease(folder);
            return 0;
        case ["licenses", var list, var target]:
            new Licenses(content).write(File.ReadLines(list), target);
            return 0;
        case ["show", var file]:
            return FileShow.show(File.Exists(file) ? file : Path.Combine(content.package, file), Console.Out);
        case ["contact", var folder]:
            return ContactSheet.write(content, folder, "");
        case ["contact", var folder, var part]:
            return ContactSheet.write(content, folder, part);
        case ["icon", var folder]:
            ProgramIcon.write(content, folder);
            return 0;
        default:
            Console.Error.WriteLine(usage);
            return 2;
    }
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
{
    // A full disk, or a file that another program holds.
    Console.WriteLine($"content : error CONTENT: {e.Message}");
    return 1;
}
