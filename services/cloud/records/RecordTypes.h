#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::KorvaneCloud::Api {

void RegisterCommonRecords(Engine::TypeModule& module);
void RegisterDeviceRecords(Engine::TypeModule& module);
void RegisterUserRecords(Engine::TypeModule& module);
void RegisterConfigurationRecords(Engine::TypeModule& module);
void RegisterAssetBundleRecords(Engine::TypeModule& module);
void RegisterProfileRecords(Engine::TypeModule& module);
void RegisterUserSettingsRecords(Engine::TypeModule& module);
void RegisterTeamRecords(Engine::TypeModule& module);
void RegisterTeamHelpRecords(Engine::TypeModule& module);
void RegisterCompetitionRecords(Engine::TypeModule& module);
void RegisterGenericTournamentRecords(Engine::TypeModule& module);
void RegisterLiveOperationsRecords(Engine::TypeModule& module);
void RegisterSupportRecords(Engine::TypeModule& module);

} // namespace KorvaneModules::KorvaneCloud::Api
