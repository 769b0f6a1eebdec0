/*
 * Chooses by the first argument between the window run, the long evening and the benchmarks, which
 * receive all arguments unchanged.
 */
using System.Globalization;
using BenchmarkDotNet.Running;
using Tarlo.Benchmarks;

if (args is ["window", .. var folder])
    WindowFrames.run(folder.FirstOrDefault());
else if (args is ["evening", var minutes, .. var player])
    LongEvening.run(double.Parse(minutes, CultureInfo.InvariantCulture), player.FirstOrDefault());
else
    BenchmarkSwitcher.FromAssembly(typeof(RulesFrame).Assembly).Run(args);
