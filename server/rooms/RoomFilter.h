#pragma once

#include "engine/realtime/RoomInfo.h"

/// The rooms for which an SQL condition holds, such as `C0 = 1 AND (C1 = 4 OR C1 = 5)`. It compares the properties with
/// these keys, of which a room may lack some. What is anything but a plain condition raises ParseError.
std::vector<Realtime::RoomInfo> FilterRooms(const std::vector<Realtime::RoomInfo>& rooms, const std::string& condition,
                                            const std::vector<std::string>& keys);
