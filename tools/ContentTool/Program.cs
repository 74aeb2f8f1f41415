using Velmorin.ContentTool;
using Velmorin.Engine;
using Velmorin.SharedRules;

// Makes content files out of their sources. Run by hand; the results are part of the repository.
var content = ContentFolder.Find();
using var log = LogUtil.WriteTo(new ConsoleLog());
switch (args)
{
    case ["pictures", .. var names]: PicturesCommand.Run(content, names); return 0;
    case ["clip", var name, var rate, var frames]: ClipCommand.Run(content, name, int.Parse(rate), frames); return 0;
    case ["curtains"]: CurtainClips.Run(content); return 0;
    case ["icons", var packages]: IconsCommand.Run(content, packages); return 0;
    case ["program-icon"]: ProgramIcon.Run(content); return 0;
    case ["lanterns"]: LanternClip.Run(content); return 0;
    case ["sound", var recording, .. var music]: return RecordingCommand.Run(recording, music.FirstOrDefault());
    case ["slots", var tickets, var set, .. var how]:
        return RollsCommand.Run(content, rolls => rolls.TestSlotsRolls(int.Parse(tickets), int.Parse(set), how is ["gold"]));
    case ["pachinko", var tickets, var set, var refreshes, .. var how]:
        return RollsCommand.Run(content, rolls => rolls.TestPachinkoRolls(int.Parse(tickets), int.Parse(set), int.Parse(refreshes), how is ["gold"]));
    case ["sheets", var spreadsheet, .. var names]:
        var settings = GoogleAuthManager.LoadOrCreateSettings(GoogleAuthManager.SERVICE_ACCOUNT_SETTINGS_PATH);
        return await SheetsCommand.Run(content.PathOf("sheets"), settings, spreadsheet, names) ? 0 : 1;
    case ["export", .. var names] when names.Length > 0:
        foreach (var name in names) Console.Write(ExportCommand.ExportSheetsData(content.PathOf("sheets"), name));
        return 0;
    default:
        Console.WriteLine($"""
            pictures [NAME...]   turns the drawings in content/drawings into WebP (all, or those whose path contains a NAME)
            clip NAME RATE FRAMES  makes content/movies/NAME.webp out of the PNG files in the folder FRAMES, RATE of them a second
            curtains             makes the recruit event's two clips out of the drawing of its gate
            icons PACKAGES       takes the icons that content/addresses.csv names out of the two icon sets;
                                 PACKAGES is a node_modules folder with @iconify-json/fluent-emoji-flat and @iconify-json/ph
            program-icon         makes the icon that Windows shows for the program out of the drawing of the lighthouse
            lanterns             makes the clip behind the pearl drop's hub out of the drawing of the beach
            sound RECORDING [MUSIC]  measures what `benchmarks -- sound` has recorded: peaks and loudness, and whether effects drown the MUSIC
            slots TICKETS SET [gold]               spends so many tickets, or gold tries, on a reward set and lists what they brought
            pachinko TICKETS SET REFRESHES [gold]  the same on a board that was dealt anew so many times
            sheets SPREADSHEET [NAME...]  downloads sheets (all, or those named) from the spreadsheet of this address or id;
                                 the service account or API key stands in {GoogleAuthManager.SERVICE_ACCOUNT_SETTINGS_PATH}
            export NAME...       writes sheets as text to be pasted into the spreadsheet; "| xclip -selection clipboard" copies it
            """);
        return 2;
}
