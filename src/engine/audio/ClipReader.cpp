#include "engine/audio/ClipReader.h"

ClipReader::ClipReader(Asset<AudioClip> clip, double position) : m_Clip(std::move(clip))
{
    if (!m_Clip->Encoded.empty())
        m_Stream.emplace(m_Clip->Encoded);
    Seek(static_cast<std::size_t>(position * m_Clip->Rate) * m_Clip->Channels);
}

std::vector<int16_t> ClipReader::Read(std::size_t count, bool isLooping)
{
    std::vector<int16_t> samples(count);
    std::size_t size = Fill(samples);
    while (isLooping && size < count)
    {
        Seek(0);
        const auto more = Fill(std::span(samples).subspan(size));
        if (more == 0)
            break;
        size += more;
    }
    samples.resize(size);
    return samples;
}

void ClipReader::Seek(std::size_t sample)
{
    if (m_Stream)
        m_Stream->Seek(sample);
    else
        m_Rest = m_Clip->Samples.subspan(std::min(sample, m_Clip->Samples.size()));
}

std::size_t ClipReader::Fill(std::span<int16_t> samples)
{
    if (m_Stream)
        return m_Stream->Read(samples);
    const auto next = m_Rest.first(std::min(samples.size(), m_Rest.size()));
    std::ranges::copy(next, samples.begin());
    m_Rest = m_Rest.subspan(next.size());
    return next.size();
}
