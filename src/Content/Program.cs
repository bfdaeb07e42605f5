using Kiv.Content;

return ContactSheet.Run(args);
