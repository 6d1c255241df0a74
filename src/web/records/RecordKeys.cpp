#include "web/records/RecordKeys.h"

#include "engine/base/TypeOf.h"

template const Type& TypeOf<Models::Inventory>();
template const Type& TypeOf<Models::Loadout>();
template const Type& TypeOf<Models::Player>();
template const Type& TypeOf<Models::PlayerWithConfig>();
template const Type& TypeOf<Models::Profile>();

const JsonKeys RECORD_KEYS({
    {"ApiClan", "MedalsRequired", "medal_limit"},
    {"ApiClan", "InviteType", "type"},
    {"ApiClan", "MaxMembers", "member_limit"},
    {"ApiClan", "ClanMembers", "members"},
    {"ApiClanMember", "Medals", "player_medal_count"},
    {"AppConfig", "GameCloudAppId", "game_cloud_appid"},
    {"AppConfig", "ChatCloudAppId", "chat_cloud_appid"},
    {"CratePurchaseResponse", "CreditBalance", "new_credit_balance"},
    {"Inventory", "Characters", "inventory_characters"},
    {"Inventory", "CharacterSkins", "inventory_character_skins"},
    {"Inventory", "Weapons", "inventory_weapons"},
    {"Inventory", "Kits", "inventory_kits"},
    {"Inventory", "Contraband", "inventory_contraband"},
    {"Inventory", "WeaponSkins", "inventory_weapon_skins"},
    {"Inventory", "Crates", "inventory_crates"},
    {"Inventory", "CharacterCards", "inventory_character_cards"},
    {"Inventory", "CharacterSkinCards", "inventory_character_skin_cards"},
    {"Inventory", "WeaponCards", "inventory_weapon_cards"},
    {"Inventory", "WeaponSkinCards", "inventory_weapon_skin_cards"},
    {"InventoryCardUpgrade", "Quantity", "new_quantity"},
    {"KitProperties", "CriticalBlastRadiusSqr", "critical_blast_radius"},
    {"LeaderboardClanEntry", "Id", "clan_id"},
    {"LeaderboardPlayerEntry", "Id", "player_id"},
    {"League", "MinimumMedals", "min_medals"},
    {"Map", "SpawnPoints", "spawnpoints"},
    {"Map", "PropSpawnPoints", "propspawnpoints"},
    {"Map", "NavMesh", "navmesh"},
    {"Player", "GameCenterId", "gamecenter_id"},
    {"PlayerWithConfig", "LastLeaderBoardReset", "last_leaderboard_reset"},
    {"PlayerWithConfig", "ServerTime", "db_time"},
    {"Profile", "Clan", "clan_info"},
    {"PurchaseResponseCard", "CardType", "type"},
    {"PurchaseResponseCard", "CardId", "id"},
    {"ServerDataContainer", "GameServerSettings", "gameserver_settings"},
    {"SingleplayerScoreData", "DifficultiesCompleted", "map_score_datas"},
    {"TeleportDestination", "Type", "teleport_type"},
    {"WeaponProperties", "ScannerAcquireSecs", "scanner_aquire_secs"},
});
