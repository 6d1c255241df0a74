#pragma once

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/Frame.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"

#include <fstream>
#include <gtest/gtest.h>

/// Steps frames by hand over scene files that the test writes, and keeps what the log said.
class SceneFixture : public testing::Test
{
protected:
    SceneFixture() : m_Folder(std::filesystem::temp_directory_path() / ("skarnfell-test-" + std::to_string(getpid())))
    {
        Clock::Hold();
        Resources::AddFolder(m_Folder);
        Log::OnMessage.Add([this](const LogMessage& message) { m_Log.push_back(message); });
    }

    ~SceneFixture() override
    {
        Frame::Quit();
        Log::OnMessage.Clear();
        std::filesystem::remove_all(m_Folder);
    }

    void Write(const std::string& file, std::string_view text) const
    {
        const auto path = m_Folder / file;
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path) << text;
    }

    static void RunFrames(int count, double seconds = 1.0 / 60)
    {
        for (; count > 0; --count)
        {
            Clock::Advance(seconds);
            Frame::Run(seconds);
        }
    }

    /// The lines of one type that were logged since the last call.
    std::vector<std::string> TakeLog(LogType type)
    {
        std::vector<std::string> lines;
        for (const auto& message : m_Log)
            if (message.Type == type)
                lines.push_back(message.Text);
        m_Log.clear();
        return lines;
    }

    std::filesystem::path m_Folder;
    std::vector<LogMessage> m_Log;
};
