#pragma once

#include "engine/base/Log.h"
#include "engine/scene/Component.h"

/// A manager of which there is one, reached from anywhere as `T::Instance()`. Scene data makes it; nothing else does.
/// A second one stays unregistered.
template <class T> class MonoSingleton : public Component
{
public:
    /// The manager, or an empty reference while there is none.
    static Ref<T> Instance() { return s_Instance; }

    /// Whether the manager is there.
    static bool IsInitialized() { return static_cast<bool>(s_Instance); }

    DESCRIBE_AFTER(Component, MonoSingleton, m_IsDebugMode, m_DebugInstantiation)

protected:
    void OnCreate() override
    {
        if (s_Instance)
            return Log::Error("MonoSingletons cannot be instantiated twice: " + std::string(TypeName<T>()), this);
        s_Instance = static_cast<T*>(this);
        if (m_DebugInstantiation)
            Log::Info("MonoSingleton instantiated: " + std::string(TypeName<T>()), this);
    }

    bool m_IsDebugMode = false; ///< the manager logs more of what it does

private:
    static inline Ref<T> s_Instance;

    bool m_DebugInstantiation = false;
};
