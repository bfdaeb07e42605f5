using Kiv.Content;

return args is ["--sounds", var folder, ..] ? ListeningRoom.Run(folder, args[2..]) : ContactSheet.Run(args);
