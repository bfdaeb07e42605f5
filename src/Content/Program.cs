/*
 * Hands the arguments to one tool; "--sounds" without a folder falls through to ContactSheet.
 */
using Kiv.Content;

return args switch
{
    ["--sounds", var folder, ..] => ListeningRoom.Run(folder, args[2..]),
    ["--figures", ..] => ListeningRoom.Run(null, args[1..]),
    ["--instruments", ..] => ListeningRoom.CompareInstruments(),
    _ => ContactSheet.Run(args),
};
