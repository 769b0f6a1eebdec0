namespace Tarlo.Generator.Views;

/// <summary>The fixed half of a screen's logic, and its show data.</summary>
internal static class ScreenLogicTemplate
{
    public static string write(ViewClass view) => $$"""
        public partial class {{view.name}}Data : IShowData
        {
        {{ViewTemplate.lines(view.screens, s => $"    public {s.view}Data? {s.view}Data;")}}
        }

        public partial class {{view.name}}Logic : BaseLogic
        {
            /// <summary>The serial ids of all views of this screen opened since the start.</summary>
            public static readonly IntIntMap serialIDDict = new();

            public {{view.name}}Logic(string subModelName, string name) : base(name, subModelName) => bindChilds();

            /// <summary>Makes the screens that lie in this one.</summary>
            public void bindChilds()
            {
        {{ViewTemplate.lines(view.screens, s => $"        bindChild(new {s.view}Logic(\"{s.variant}\", \"{s.name}\"));")}}
            }

            public new {{view.name}} model => ({{view.name}})_model!;

            public new {{view.name}}Data showData => ({{view.name}}Data)_showData!;

            /// <summary>Opens a variant and answers its serial id, or -1. <paramref name="showOver"/> gets exactly one answer: whether the view is shown.</summary>
            public static int show(string modelName, {{view.name}}Data? showData, Action<bool>? showOver)
            {
        {{(view.isDraft ? $"        return FGUIViews.refuseDraft(\"{view.name}\", showOver);" : $$"""
                        if ({{view.name}}.URL(modelName) == null)
                            return FGUIViews.refuseVariant("{{view.name}}", modelName, showOver);
                        return FGUIViews.open(new {{view.name}}Logic(modelName, "{{view.name}}Logic"), showData ?? newData(), showOver, serialIDDict);
                """)}}
            }

            public static int show({{view.name}}Data? showData, Action<bool>? showOver) => show("none", showData, showOver);

            public static int show(Action<bool>? showOver) => show("none", null, showOver);

            /// <summary>Closes one view, or all of this screen with -1.</summary>
            public static void dispose(int serialID) => FGUIViews.close(serialID, serialIDDict);

            /// <summary>The number of views of this screen opened since the start.</summary>
            public static int getViewCount() => serialIDDict.size();

            /// <summary>Whether one of its views stands or is about to; one that couldn't be built doesn't count.</summary>
            public static bool isOpen => FGUIViews.isOpen(serialIDDict);

            public static {{view.name}}Data newData()
            {
                var data = new {{view.name}}Data();
        {{ViewTemplate.lines(view.screens, s => $"        data.__childDataDict.put(\"{s.name}\", data.{s.view}Data = {s.view}Logic.newData());")}}
                return data;
            }

            public override string getModelName() => "{{view.name}}";

            public override string getModelUUID() => {{view.name}}.URL(subModelName) ?? "";

            public override int getViewType() => {{view.layer}};

            public override string getPackageName() => "{{view.package}}";

            public override IShowData getData() => newData();
        }

        """;
}
