#pragma once

#include "core/util/MonoSingleton.h"
#include "engine/render/Colour.h"

// The frame of a console for developers, and two classes to try things with. None has content of its own.

/// The one object that would hold the pages.
class DebugConsoleManager : public MonoSingleton<DebugConsoleManager>
{
public:
    DESCRIBE_AFTER(MonoSingleton, DebugConsoleManager)
};

/// A page of the console.
struct BaseDebugPage
{
    virtual ~BaseDebugPage() = default;
};

// clang-format off
struct DebugAdmin : BaseDebugPage {};
struct DebugDashboard : BaseDebugPage {};
struct DebugGraphics : BaseDebugPage {};
struct DebugLogMessages : BaseDebugPage {};
struct DebugMyAvatar : BaseDebugPage {};
struct DebugPeer : BaseDebugPage {};
struct DebugPhoton : BaseDebugPage {};
struct DebugPlayers : BaseDebugPage {};
struct DebugWeaponProperties : BaseDebugPage {};
// clang-format on

/// A record with a member of each usual kind.
struct TestClass
{
    std::string myString;
    Ref<SceneObject> go;
    std::string go_id;
    glm::vec3 somePosition{0};
    Colour color;
    std::array<int32_t, 3> myArray{1, 2, 3};
};

/// A component that does nothing.
class TestCompression : public Component
{
public:
    DESCRIBE_AFTER(Component, TestCompression)
};
