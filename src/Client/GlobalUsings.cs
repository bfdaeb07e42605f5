global using Debug = Kiv.Client.Core.Debug;
